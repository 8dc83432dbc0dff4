using Basics;
using Catalogue;
using Content;
using Engine.Raylib;
using Models;

namespace Desktop;

/// <summary>Takes the large pictures of the game anew, after models or their light have changed.</summary>
static class PosterSheet
{
    /// <summary>Told a name, or "all", and the folder for the pictures.</summary>
    public static int Run(Options options)
    {
        if (options.Words is not [var name, var folder])
            throw new ArgumentException("--posters takes the name of a poster, or all, and a folder.");
        foreach (var poster in Posters.All) if (name == "all" || name == poster.Name) PosterPress.Save(poster, folder);
        return 0;
    }

    /// <summary>Told where the sheet with the icons goes.</summary>
    public static int Icons(Options options)
    {
        if (options.Words is not [var file]) throw new ArgumentException("--icons takes the name of a PNG file.");
        PosterPress.SaveSheet([.. Cards.Icons], file);
        return 0;
    }

    /// <summary>Told names of pictures parted by commas, or "all" for those that the catalogue shows, and the folder for them.</summary>
    public static int Pictures(Options options)
    {
        if (options.Words is not [var names, var folder])
            throw new ArgumentException("--pictures takes names of pictures, parted by commas, or all, and a folder.");
        foreach (string name in names == "all" ? PictureNames.In(Items.Read(Json.Parse(MasterFile.Text))) : names.Split(','))
            PosterPress.Save((Posters.Find(name)
                ?? Cards.Of(name) ?? throw new ArgumentException($"There is no '{name}'.")) with { Name = name }, folder);
        return 0;
    }
}
