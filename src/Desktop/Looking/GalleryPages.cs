using Basics;
using Catalogue;
using Content;
using Engine;
using Game;

namespace Desktop;

/// <summary>
/// Saves pictures of every template, at the smallest and the largest size, with ordinary and with the longest content, and of every
/// window as the game opens it.
/// </summary>
static class GalleryPages
{
    public static int Run(Options options)
    {
        if (options.Words.Count == 0) throw new ArgumentException("--gallery takes a folder, and parts of names if not all are wanted.");
        string folder = options.Words[0];
        Directory.CreateDirectory(folder);
        var items = Items.Read(Json.Parse(MasterFile.Text));
        using var window = Show.Open(options);
        window.Scene = null; // there is nothing but interface
        foreach (var (width, height) in Gallery.Sizes)
        {
            window.Resize(width, height);
            foreach (bool isLong in new[] { false, true })
            {
                using App app = new(window.Pixels);
                app.Root.Attach<AutoScale>().Init();
                Gallery.Leaf(app, isLong, IsWanted, (name, hand) => Save(app, $"{name.Replace('/', '.')}-{width}{(isLong ? "-long" : "")}", hand));
            }
            foreach (var sample in Sample.Windows.Where(sample => IsWanted(sample.Name)))
            {
                using App app = new(window.Pixels);
                Items.instance = items;
                Gallery.Open(app, sample);
                Save(app, $"opened-{sample.Name}-{width}", undrawn: 0);
            }
        }
        return 0;

        bool IsWanted(string name) => options.Words.Count == 1 || options.Words.Skip(1).Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase));

        // Until everything has moved to its place. Drawing takes the longest, so what needs no large pictures is drawn only at the end.
        void Save(App app, string name, Hand hand = default, int undrawn = 66)
        {
            window.Frame(app, StepPlayer.Frame, hand);
            for (int i = 0; i < undrawn; i++) app.Step(StepPlayer.Frame);
            for (int i = undrawn; i < 70; i++) window.Frame(app, StepPlayer.Frame, hand);
            window.SavePicture(Path.Combine(folder, $"{name}.png"));
        }
    }
}
