/*
 * Places the named models in one row, loads their looks, and saves one picture by day and one at
 * night. Run checks the arguments and opens the window and the game; Save builds the scene, and
 * PutOnLot moves larger models onto whole cells.
 */
using Engine;
using Engine.Raylib;
using Models;

namespace Desktop;

/// <summary>Saves pictures of models side by side on their lots, by day and at night, to check new models.</summary>
static class ModelSheet
{
    /// <summary>Expects names, separated by commas, and a folder for the pictures.</summary>
    public static int Run(Options options)
    {
        if (options.ToolArguments is not [var names, var folder])
            throw new ArgumentException("--models takes names of models, parted by commas, and a folder.");
        using var window = Show.Open(options);
        using var app = new App(window.Pixels);
        Save(window, app, names, folder);
        return 0;
    }

    /// <summary>
    /// Rounds the corner of the lot, not its middle, to whole numbers, then puts the thing back in
    /// the middle. With a HalfWidth of 1.5 and an x of 2.3, the corner 0.8 becomes 1 and the thing
    /// stands at 2.5.
    /// </summary>
    static void PutOnLot(Ground ground, Thing thing, Kind kind)
    {
        int x = (int)MathF.Round(thing.Position.X - kind.HalfWidth), z = (int)MathF.Round(thing.Position.Z - kind.HalfWidth);
        (thing.Position, thing.Heading) = (new(x + kind.HalfWidth, 0, z + kind.HalfWidth), 0);
        if (kind.LotColor != 0) ground.Add(new Lot(x, z, kind.LotSize, kind.LotSize, new(kind.LotColor)));
    }

    static void Save(Window window, App game, string names, string folder)
    {
        const float Gap = 1.2f, Frame = 1 / 60f;
        // The list is made at once, so an unknown name throws before anything is placed or a
        // folder is created.
        var kinds = names.Split(',')
            .Select(static name => Kinds.Find(name) ?? throw new ArgumentException($"There is no '{name}'.")).ToList();
        // On the screen, +x and -z lead to the right.
        float at = -kinds.Sum(static kind => 2 * kind.HalfWidth + Gap) / 2;
        foreach (var kind in kinds)
        {
            // Half the width and half the gap are added before and after each model. Two models
            // with a HalfWidth of 1 start at -3.2, stand at -1.6 and 1.6, and leave 3.2, half the
            // row, for the camera below.
            at += kind.HalfWidth + Gap / 2;
            Thing thing = new() { Look = game.Scene.Ask(kind.Name), Position = new(at, 0, -at),
                HalfSize = new(kind.HalfWidth), Moves = kind.Moves, Heading = 45 };
            if (kind.LotSize > 1) PutOnLot(game.Scene.Ground, thing, kind);
            game.Root.Add(thing);
            at += kind.HalfWidth + Gap / 2;
        }
        game.Scene.Camera = game.Root.Add(new Camera { HalfHeight = Math.Clamp(at * 0.85f, 2, 16) });
        game.Scene.Camera.LookOver(new(-1, -1));
        window.Scene!.IsLoading = true;
        do window.Frame(game, Frame); while (window.Scene.Waiting > 0);
        Directory.CreateDirectory(folder);
        foreach (var (name, hour) in new[] { ("day", 13f), ("night", 23) })
        {
            game.Scene.Hour = hour;
            for (int i = 0; i < 30; i++) window.Frame(game, Frame);
            window.SavePicture(Path.Combine(folder, $"models-{name}.png"));
        }
    }
}
