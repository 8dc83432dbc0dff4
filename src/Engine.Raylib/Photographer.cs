using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>
/// Takes the snapshots that the game requests. They are drawn where the
/// next frame will be drawn, and are covered before they become visible.
/// </summary>
static class Photographer
{
    const int Noon = 12;

    public static void Take(Snapshot wanted, App app, ScenePainter painter)
    {
        var (scene, screen) = (app.Scene, app.Screen.Pixels);
        var (camera, hour, weather) = (scene.Camera, scene.Hour, scene.Weather);
        // The snapshot is drawn as wide as the window. The excess height is cropped later.
        int height = (int)screen.X * wanted.Height / wanted.Width;
        Camera above = new() { HalfHeight = wanted.HalfHeight * screen.Y / height };
        above.LookOver(wanted.Middle);
        (scene.Camera, scene.Hour, scene.Weather) = (above, Noon, default);
        RL.ClearBackground(Raylib_cs.Color.Black);
        painter.Draw(scene, screen, 0);
        (scene.Camera, scene.Hour, scene.Weather) = (camera, hour, weather);
        wanted.File = Develop(wanted, height);
    }

    /// <param name="height">Height of the requested area in pixels.</param>
    static byte[] Develop(Snapshot wanted, int height)
    {
        string file = Path.Combine(Path.GetTempPath(), $"{Path.GetRandomFileName()}.jpg"); // raylib can only write a JPEG to a file
        var image = RL.LoadImageFromScreen();
        try
        {
            RL.ImageCrop(ref image, new(0, (image.Height - height) / 2, image.Width, height));
            RL.ImageResize(ref image, wanted.Width, wanted.Height);
            RL.ExportImage(image, file);
            return File.ReadAllBytes(file);
        }
        finally
        {
            RL.UnloadImage(image);
            File.Delete(file);
        }
    }
}
