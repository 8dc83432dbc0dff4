using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Takes snapshots of the scene. They are drawn where the next frame will be, and are gone before anybody sees them.</summary>
static class Photographer
{
    const int Noon = 12;

    public static void Take(Snapshot wanted, App app, ScenePainter painter)
    {
        var (scene, screen) = (app.Scene, app.Screen.Pixels);
        var (camera, hour, weather) = (scene.Camera, scene.Hour, scene.Weather);
        // As wide as the window; what is too high is cut off.
        int height = (int)screen.X * wanted.Height / wanted.Width;
        Camera above = new() { HalfHeight = wanted.HalfHeight * screen.Y / height };
        above.LookOver(wanted.Middle);
        (scene.Camera, scene.Hour, scene.Weather) = (above, Noon, default);
        RL.ClearBackground(Raylib_cs.Color.Black);
        painter.Draw(scene, screen, 0);
        (scene.Camera, scene.Hour, scene.Weather) = (camera, hour, weather);
        wanted.File = Develop(wanted, height);
    }

    /// <param name="height">Of the part that is wanted, in whole pixels.</param>
    static byte[] Develop(Snapshot wanted, int height)
    {
        string file = Path.Combine(Path.GetTempPath(), $"{Path.GetRandomFileName()}.jpg"); // raylib knows no other way to a JPEG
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
