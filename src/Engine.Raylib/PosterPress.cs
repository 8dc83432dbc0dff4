using Models;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Saves posters as picture files.</summary>
public static class PosterPress
{
    /// <summary>Saves a poster, as PNG if it has no background and as JPEG otherwise. A slash in its name separates a subfolder.</summary>
    public static void Save(Poster poster, string folder)
    {
        string path = Path.Combine(folder, poster.Name + (poster.IsTransparent ? ".png" : ".jpg"));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Save(PosterCamera.Take(poster), poster.Width, poster.Height, path);
    }

    /// <summary>Saves several posters of the same size in one picture, and a text file with the name, column and row of each.</summary>
    public static void SaveSheet(IReadOnlyList<Poster> posters, string path)
    {
        const int Columns = 10;
        int size = posters[0].Width, width = size * Columns, height = size * ((posters.Count + Columns - 1) / Columns);
        byte[] sheet = new byte[width * height * 4];
        Parallel.For(0, posters.Count, i =>
        {
            byte[] picture = PosterCamera.Take(posters[i]);
            int row = size * 4, corner = (i / Columns * size * width + i % Columns * size) * 4;
            for (int y = 0; y < size; y++) picture.AsSpan(y * row, row).CopyTo(sheet.AsSpan(corner + y * width * 4));
        });
        Save(sheet, width, height, path);
        File.WriteAllLines(Path.ChangeExtension(path, ".txt"),
            posters.Select(static (poster, i) => $"{poster.Name}\t{i % Columns}\t{i / Columns}"));
    }

    /// <param name="pixels">Red, green, blue and opacity, top row first.</param>
    /// <param name="path">The file extension determines the format.</param>
    public static unsafe void Save(byte[] pixels, int width, int height, string path)
    {
        fixed (byte* data = pixels)
        {
            const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
            Raylib_cs.Image image = new() { Data = data, Width = width, Height = height, Mipmaps = 1, Format = Format };
            RL.ExportImage(image, path);
        }
    }
}
