using Basics;
using Catalogue;
using Content;
using Engine.Raylib;
using Models;

namespace Desktop;

/// <summary>Renders the large pictures of the game again, after models or their light have changed.</summary>
static class PosterSheet
{
    /// <summary>Expects a name or "all", and a folder for the pictures.</summary>
    public static int Run(Options options)
    {
        if (options.ToolArguments is not [var name, var folder])
            throw new ArgumentException("--posters takes the name of a poster, or all, and a folder.");
        foreach (var poster in Posters.All) if (name == "all" || name == poster.Name) PosterPress.Save(poster, folder);
        return 0;
    }

    /// <summary>Expects the file for the sheet of icons.</summary>
    public static int Icons(Options options)
    {
        if (options.ToolArguments is not [var file]) throw new ArgumentException("--icons takes the name of a PNG file.");
        PosterPress.SaveSheet([.. Cards.Icons], file);
        return 0;
    }

    /// <summary>Expects names of pictures, separated by commas, or "all" for those in the catalogue, and a folder.</summary>
    public static int Pictures(Options options)
    {
        if (options.ToolArguments is not [var names, var folder])
            throw new ArgumentException("--pictures takes names of pictures, parted by commas, or all, and a folder.");
        foreach (string name in names == "all" ? PictureNames.In(Items.Read(Json.Parse(MasterFile.Text))) : names.Split(','))
            PosterPress.Save((Posters.Find(name)
                ?? Cards.Of(name) ?? throw new ArgumentException($"There is no '{name}'.")) with { Name = name }, folder);
        return 0;
    }
}
