using Engine.Raylib;
using Models;

namespace Desktop;

/// <summary>Takes the large pictures of the game anew, after models or their light have changed.</summary>
static class PosterSheet
{
    /// <summary>Told a name, or "all", and the folder for the pictures.</summary>
    public static int Run(Options options)
    {
        if (options.Words is not [var name, var folder]) throw new ArgumentException("--posters takes the name of a poster, or all, and a folder.");
        using var window = Show.Open(options);
        Directory.CreateDirectory(folder);
        foreach (var poster in Posters.All) if (name == "all" || name == poster.Name) PosterPress.Save(poster, folder);
        return 0;
    }
}
