using Engine;
using Game;

namespace Desktop;

/// <summary>Saves pictures of every template, at the smallest and the largest size, with ordinary and with the longest content.</summary>
static class GalleryPages
{
    public static int Run(Options options)
    {
        if (options.Words is not [var folder]) throw new ArgumentException("--gallery needs a folder.");
        Directory.CreateDirectory(folder);
        using var window = Show.Open(options);
        window.Scene = null; // there is nothing but interface
        foreach (var (width, height) in Gallery.Sizes)
        {
            window.Resize(width, height);
            foreach (bool isLong in new[] { false, true })
            {
                using App app = new(window.Pixels);
                app.Root.Attach<AutoScale>().Init();
                Gallery.Leaf(app, isLong, (name, hand) =>
                {
                    for (int i = 0; i < 70; i++) window.Frame(app, 1 / 60f, hand); // until everything has moved to its place
                    window.SavePicture(Path.Combine(folder, $"{name.Replace('/', '.')}-{width}{(isLong ? "-long" : "")}.png"));
                });
            }
        }
        return 0;
    }
}
