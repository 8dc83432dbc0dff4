using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>
/// Saves pictures of every window as the game opens it, and of every template at
/// the smallest and the largest size, with normal and with the longest content.
/// </summary>
sealed class GalleryPages(Window window, string folder, Func<string, bool> isWanted)
{
    public static int Run(Options options)
    {
        if (options.ToolArguments.Count == 0)
            throw new ArgumentException("--gallery takes a folder, and parts of names if not all are wanted.");
        string folder = options.ToolArguments[0];
        string[] parts = [.. options.ToolArguments.Skip(1)];
        Directory.CreateDirectory(folder);
        using var window = Show.Open(options);
        GalleryPages pages = new(window, folder,
            name => parts.Length == 0 || Array.Exists(parts, part => name.Contains(part, StringComparison.OrdinalIgnoreCase)));
        pages.SaveWindows();
        window.Scene = null; // templates need no scene
        pages.SaveTemplates();
        return 0;
    }

    /// <summary>Saves the windows in the hood of a prepared player, which some of them refer to.</summary>
    void SaveWindows()
    {
        var windows = Sample.Windows.Where(sample => isWanted(sample.Name)).ToList();
        if (windows.Count == 0) return;
        // The player's own game may be running.
        using Session session = new(Options.Read(["--start", "month", "--data", Path.Combine(Folders.Cache, "gallery")]));
        using WindowStage stage = new(window, () => session.Begin(window.Pixels));
        StepPlayer player = new(stage);
        player.Play("size 1280x720; hood");
        foreach (var sample in windows)
        {
            UIController.instance!.ShowPlayModeOverlayWindow(); // it was closed together with the other windows
            sample.Open(UIController.instance);
            Play(2);
            if (IsAway())
            {
                player.Play("home"); // the workbench has a scene of its own, which has to be loaded
                Play(2);
            }
            stage.Save(PathOf($"opened-{sample.Name}"));
            Gallery.CloseWindows(stage.App);
            Play(1);
            if (IsAway()) player.Play("visit; hood");
        }

        static bool IsAway() => SceneController.instance!.sceneMode != SceneModes.Play;

        void Play(float seconds)
        {
            for (float time = 0; time < seconds; time += StepPlayer.Frame) stage.Frame(default);
        }
    }

    void SaveTemplates()
    {
        foreach (var (width, height) in Gallery.Sizes)
        {
            window.Resize(width, height);
            foreach (bool isLong in new[] { false, true })
            {
                using App app = new(window.Pixels);
                app.Root.Attach<AutoScale>().Init();
                Gallery.ShowAll(app, isLong, isWanted, (name, hand) =>
                {
                    // Wait until all animations have ended. Drawing takes most of the time, so the frames in between are not drawn.
                    window.Frame(app, StepPlayer.Frame, hand);
                    for (int i = 0; i < 66; i++) window.Frame(app, StepPlayer.Frame, hand, isSeen: false);
                    for (int i = 0; i < 3; i++) window.Frame(app, StepPlayer.Frame, hand);
                    window.SavePicture(PathOf($"{name.Replace('/', '.')}-{width}{(isLong ? "-long" : "")}"));
                });
            }
        }
    }

    string PathOf(string name) => Path.Combine(folder, $"{name}.png");
}
