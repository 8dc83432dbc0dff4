using Models;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Makes the picture files of posters. A window has to be open.</summary>
public static class PosterPress
{
    /// <summary>With a background as JPEG, cut out as PNG.</summary>
    public static unsafe void Save(Poster poster, string folder)
    {
        using Studio studio = new(density: 64);
        fixed (byte* pixels = studio.Take(poster))
        {
            Raylib_cs.Image image = new() { Data = pixels, Width = poster.Width, Height = poster.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            RL.ExportImage(image, Path.Combine(folder, poster.Name + (poster.IsCut ? ".png" : ".jpg")));
        }
    }
}
