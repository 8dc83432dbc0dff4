using System.Collections.Concurrent;
using System.Globalization;
using Models;
using Raylib_cs;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Decodes the pictures of the interface and writes them to texture pages.</summary>
sealed class Artwork(Pages pages)
{
    /// <summary>Width and height in pixels of the placeholder for a damaged picture.</summary>
    const int StandIn = 96;

    readonly ConcurrentQueue<(Sprite Sprite, Raylib_cs.Image Image, int Turn)> _unpacked = new(); // Turn is the number of the request

    /// <summary>
    /// Number of requests for each picture. Results of requests that have been replaced or cancelled in the meantime are discarded.
    /// </summary>
    readonly Dictionary<Sprite, int> _turns = [];

    static Artwork() => Texture.Reader = ReadTexture;

    /// <summary>Decodes a JPEG or PNG file. Can be called on any thread.</summary>
    public static Raylib_cs.Image Unpack(byte[] file) => Prepare(RL.LoadImageFromMemory(file[0] == 0xFF ? ".jpg" : ".png", file));

    /// <summary>Adds a picture under this name and frees the image.</summary>
    public unsafe void Add(string name, Raylib_cs.Image image)
    {
        pages.Add(Sprite.Named(name), image.Width, image.Height, new(image.Data, image.Width * image.Height * 4));
        RL.UnloadImage(image);
    }

    /// <summary>
    /// Loads all pictures of a folder as sprites with the names of their files. If there is a text
    /// file with the same name, the picture is a sheet of square cells that fill its width. Each
    /// line of the text file ends with the name, column and row of a cell, separated by tabs.
    /// </summary>
    public void Load(string folder)
    {
        string[] files = [.. Directory.EnumerateFiles(folder)
            .Where(static file => Path.GetExtension(file) is ".png" or ".jpg").Order(StringComparer.Ordinal)];
        var images = new Raylib_cs.Image[files.Length];
        Parallel.For(0, files.Length, i =>
        {
            images[i] = RL.LoadImage(files[i]);
            if (images[i].Width == 0)
            {
                Console.Error.WriteLine($"The picture {files[i]} is damaged; a plain one stands in for it.");
                images[i] = RL.GenImageGradientRadial(StandIn, StandIn, 0.4f, new(0xB7, 0xA5, 0xD8, 0xFF), new(0x7B, 0x63, 0xC8, 0));
            }
            images[i] = Prepare(images[i]);
        });
        for (int i = 0; i < files.Length; i++)
        {
            string index = Path.ChangeExtension(files[i], ".txt");
            if (File.Exists(index) && images[i].Width != StandIn) AddCells(images[i], File.ReadAllLines(index));
            else Add(Path.GetFileNameWithoutExtension(files[i]), images[i]);
        }
    }

    /// <summary>
    /// Processes pictures that have been loaded while the game is running. They are decoded in the background and added in a later frame.
    /// </summary>
    public void AddLoaded()
    {
        while (Sprite.Arrived.TryDequeue(out var next))
        {
            if (next.File is { } file)
            {
                var (sprite, turn) = (next.Sprite, _turns[next.Sprite] = _turns.GetValueOrDefault(next.Sprite) + 1);
                Task.Run(() => _unpacked.Enqueue((sprite, Unpack(file), turn)));
            }
            else
            {
                _turns.Remove(next.Sprite);
                pages.Remove(next.Sprite);
            }
        }
        while (_unpacked.TryDequeue(out var next))
        {
            bool isDamaged = next.Image.Width == 0;
            if (!isDamaged && _turns.GetValueOrDefault(next.Sprite) == next.Turn) Add(next.Sprite.Name, next.Image);
            else RL.UnloadImage(next.Image);
        }
    }

    /// <summary>
    /// Decodes the texture of a model from a PNG file, with its original colours. Returns null if the file is not a valid PNG.
    /// </summary>
    static unsafe Texture? ReadTexture(byte[] file)
    {
        if (!file.AsSpan().StartsWith((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G'])) return null;
        var image = RL.LoadImageFromMemory(".png", file);
        if (image.Width == 0) return null;
        RL.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        Texture texture = new(image.Width, image.Height, new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4).ToArray());
        RL.UnloadImage(image);
        return texture;
    }

    /// <summary>Converts an image to the format of the texture pages: four bytes per pixel, with premultiplied alpha.</summary>
    static Raylib_cs.Image Prepare(Raylib_cs.Image image)
    {
        if (image.Format == PixelFormat.UncompressedR8G8B8) return AddAlpha(image);
        RL.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        RL.ImageAlphaPremultiply(ref image);
        return image;
    }

    /// <summary>
    /// Converts an image without alpha. PERF: Raylib's own conversion needs a buffer with 16 bytes
    /// per pixel. Backdrops would take several times as long, and a page would be dark until then.
    /// </summary>
    static unsafe Raylib_cs.Image AddAlpha(Raylib_cs.Image image)
    {
        int pixels = image.Width * image.Height;
        byte* from = (byte*)image.Data;
        uint* to = (uint*)RL.MemAlloc((uint)pixels * 4);
        for (int i = 0; i < pixels; i++, from += 3) to[i] = 0xFF000000 | (uint)(from[2] << 16 | from[1] << 8 | from[0]);
        RL.UnloadImage(image);
        return image with { Data = to, Format = PixelFormat.UncompressedR8G8B8A8 };
    }

    /// <summary>Adds each cell of a sheet as a separate sprite.</summary>
    void AddCells(Raylib_cs.Image sheet, string[] index)
    {
        var cells = index.Select(static line => line.Split('\t')).Where(static words => words.Length >= 3)
            .Select(static words => (Name: words[^3], Column: Whole(words[^2]), Row: Whole(words[^1]))).ToList();
        int size = sheet.Width / (cells.Max(static cell => cell.Column) + 1);
        foreach (var (name, column, row) in cells) Add(name, RL.ImageFromImage(sheet, new(column * size, row * size, size, size)));
        RL.UnloadImage(sheet);

        static int Whole(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }
}
