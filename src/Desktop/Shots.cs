/*
 * Saves three pictures of the game with its screen, then twelve of the hood alone, from four views
 * at three hours each. Save leads the game from state to state, and Play lets game time pass
 * before each picture so that it shows the new state.
 */
using System.Numerics;
using Engine;
using Engine.Raylib;
using Game;

namespace Desktop;

/// <summary>Saves pictures of the sample, to be looked at.</summary>
sealed class Shots(Window window, App game, HomeCtrl home)
{
    const float Frame = 1 / 60f;

    public void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        window.Scene!.Hurries = true;
        // At least one frame is played before Waiting is read. Play(Frame) is exactly one frame,
        // because its loop ends once t reaches Frame.
        do Play(Frame); while (window.Scene.Waiting > 0);
        Play(1.5f);
        Take("hud");
        var dialog = home.OpenGift();
        Play(0.6f);
        Take("dialog");
        dialog.Close();
        Play(0.6f);
        var ranking = home.OpenRanks();
        Play(0.6f);
        Take("ranking");
        ranking.Node.Destroy();

        // The screen stays hidden from here on, so pictures that need it must be taken above.
        game.Screen.Visible = false;
        foreach (var (name, zoom, at) in new[] { ("near", 6f, default(Vector2)), ("hood", 9, new(-10, 1)), ("wide", 12, default), ("all", 25, default) })
        {
            (home.Hood.Zoom, home.Hood.Middle) = (zoom, at);
            foreach (var (time, hour) in new[] { ("day", 13f), ("dusk", 19.4f), ("night", 23) })
            {
                game.Scene.Hour = hour;
                Play(0.1f);
                Take($"{name}-{time}");
            }
        }

        void Take(string name) => window.SavePicture(Path.Combine(folder, $"{name}.png"));
    }

    /// <summary>
    /// Counts game time in fixed steps, not real time, so slow drawing doesn't change how far the
    /// game gets.
    /// </summary>
    void Play(float seconds)
    {
        for (float t = 0; t < seconds; t += Frame) window.Frame(game, Frame);
    }
}
