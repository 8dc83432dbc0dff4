using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>Records small pictures of the window during an animation and saves twelve of them as one sheet.</summary>
public sealed class Film(Window window) : IDisposable
{
    const int Columns = 3, Rows = 4, Width = 640;

    readonly List<(double Time, Raylib_cs.Image Picture)> _frames = [];
    int _seen, _every = 1; // number of frames so far; one out of this many is recorded

    /// <summary>Called after each drawn frame.</summary>
    /// <param name="time">Seconds since the start.</param>
    public void AddFrame(double time)
    {
        if (_seen++ % _every != 0) return;
        var picture = RL.LoadImageFromScreen();
        RL.ImageResize(ref picture, Width, (int)(Width * window.Pixels.Y / window.Pixels.X));
        _frames.Add((time, picture));
        if (_frames.Count < 4 * Columns * Rows) return;
        // When there are too many frames, every second one is dropped, and only half as many are recorded from then on.
        for (int i = _frames.Count - 1; i > 0; i -= 2) Drop(i);
        _every *= 2;
    }

    public void Save(string path)
    {
        if (_frames.Count == 0) return;
        int height = _frames[0].Picture.Height;
        var sheet = RL.GenImageColor(Columns * Width, Rows * height, Raylib_cs.Color.Black);
        for (int i = 0; i < Columns * Rows; i++)
        {
            var (time, picture) = _frames[i * (_frames.Count - 1) / (Columns * Rows - 1)];
            var (x, y) = (i % Columns * Width, i / Columns * height);
            RL.ImageDraw(ref sheet, picture, new(0, 0, Width, height), new(x, y, Width - 2, height - 2), Raylib_cs.Color.White);
            RL.ImageDrawText(ref sheet, string.Create(null, $"{time - _frames[0].Time:0.00}"), x + 8, y + 8, 20, Raylib_cs.Color.Yellow);
        }
        RL.ExportImage(sheet, path);
        RL.UnloadImage(sheet);
    }

    public void Dispose()
    {
        while (_frames.Count > 0) Drop(_frames.Count - 1);
    }

    void Drop(int frame)
    {
        RL.UnloadImage(_frames[frame].Picture);
        _frames.RemoveAt(frame);
    }
}
