/*
 * Draws the name as neon tubes and computes where the picture can be divided between letters.
 * WidthOf and StartOf lay out the letters around x = 0, Strokes gives the lines of a letter in its
 * own coordinates, and Draw turns them into tubes. Edges uses the same layout, so a change to the
 * widths or to Gap moves the letters and the dividing positions together.
 */
using System.Numerics;

namespace Models;

/// <summary>The name of the game as a neon sign. Each letter is a neon tube in a golden tray.</summary>
public static class Logo
{
    const string Name = "VORNHAVEN";
    /// <summary>
    /// Breadth follows from the camera in Make and must change with it: at distance 14 and 10.6
    /// degrees, 2 * 14 * tan(5.3°) = 2.6 units are visible vertically, and 1400 / 350 = 4 times as
    /// many horizontally.
    /// </summary>
    const float Height = 1.2f, Middle = 0.62f, Gap = 0.38f, Breadth = 10.4f; // Breadth is the width of the picture in units

    /// <summary>
    /// Must stay above Edges: static initializers run in textual order, and Edges reads these
    /// widths through StartOf.
    /// </summary>
    static readonly float[] Widths = [.. Name.Select(WidthOf)];

    /// <summary>
    /// Positions on the picture between the letters, as fractions of its width. They make it possible to switch on each letter separately.
    /// </summary>
    public static IReadOnlyList<float> Edges { get; } = [.. Enumerable.Range(0, Name.Length + 1)
        .Select(static i => i == 0 ? 0 : i == Name.Length ? 1 : 0.5f + (StartOf(i) - Gap / 2) / Breadth)];

    internal static Poster Make(string name, PosterLight light) => new(name, 1400, 350, new(0, 0.2f, 14), new(0, 0.6f, 0), 10.6f)
    {
        Objects = [new("logo", static () => Build())],
        IsTransparent = true,
        KeepsGlow = true,
        Light = light,
    };

    static ModelBuilder Build()
    {
        ModelBuilder kit = new();
        for (int i = 0; i < Name.Length; i++)
            foreach (var stroke in Strokes(Name[i], Widths[i])) Draw(kit, stroke, StartOf(i));
        return kit;
    }

    /// <summary>
    /// The letters take 5.8 and the eight gaps 3.04, together 8.84. So the first letter starts at
    /// -4.42 and the second at -4.42 + 0.74 + 0.38 = -3.3.
    /// </summary>
    static float StartOf(int letter) => -(Widths.Sum() + Gap * (Name.Length - 1)) / 2 + Widths.Take(letter).Sum() + Gap * letter;

    /// <summary>
    /// V and A get the last value. A new letter also needs a case in Strokes, otherwise it takes up
    /// space but draws nothing.
    /// </summary>
    static float WidthOf(char letter) => letter is 'O' or 'N' or 'H' ? 0.62f : letter == 'E' ? 0.5f : letter == 'R' ? 0.6f : 0.74f;

    static Vector2[][] Strokes(char letter, float w) => letter switch
    {
        'V' => [[new(0, Height), new(w / 2, 0), new(w, Height)]],
        'A' => [[new(0, 0), new(w / 2, Height), new(w, 0)], [new(w * 0.19f, 0.4f), new(w * 0.81f, 0.4f)]],
        'N' => [[new(0, 0), new(0, Height), new(w, 0), new(w, Height)]],
        'H' => [[new(0, 0), new(0, Height)], [new(w, 0), new(w, Height)], [new(0, Middle), new(w, Middle)]],
        'E' => [[new(w, Height), new(0, Height), new(0, 0), new(w, 0)], [new(0, Middle), new(w * 0.85f, Middle)]],
        'O' => [[.. Arc(new(w / 2, Height - w / 2), w / 2, 0, 180), .. Arc(new(w / 2, w / 2), w / 2, 180, 360), new(w, Height - w / 2)]],
        'R' => [[new(0, 0), new(0, Height), .. Arc(new(w - 0.3f, 0.9f), 0.3f, 90, -90), new(0, 0.6f)], [new(w * 0.45f, 0.6f), new(w, 0)]],
        _ => [],
    };

    static IEnumerable<Vector2> Arc(Vector2 middle, float radius, float from, float to)
    {
        // Both ends are included: 180 degrees give 12 steps and 13 points. If to is less than
        // from, as in R, the arc runs clockwise.
        int steps = (int)(MathF.Abs(to - from) / 15);
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos((from + (to - from) * i / steps) * MathF.PI / 180);
            yield return middle + radius * new Vector2(cos, sin);
        }
    }

    /// <summary>Draws a stroke of a letter. At sharp bends, a new tube begins, and a ball joins both.</summary>
    static void Draw(ModelBuilder kit, Vector2[] stroke, float x)
    {
        int from = 0;
        for (int i = 1; i < stroke.Length; i++)
        {
            // 0.8 is the cosine of about 37 degrees, so the 15-degree bends of an arc stay in one
            // tube, while corners end it. The last point never goes on, which makes sure that the
            // last piece is drawn.
            bool goesOn = i < stroke.Length - 1
                && Vector2.Dot(Vector2.Normalize(stroke[i] - stroke[i - 1]), Vector2.Normalize(stroke[i + 1] - stroke[i])) > 0.8f;
            if (goesOn) continue;
            // The bend itself belongs to this piece and, through from = i, also to the next one,
            // so that they meet.
            Vector3[] piece = [.. stroke[from..(i + 1)].Select(point => new Vector3(point.X + x, point.Y, 0))];
            // The layers reach forward to -0.2 + 0.17 = -0.03, then 0.035, then 0.15. Thus the
            // dark lining shows inside the golden tray, and the neon tube in front of both.
            Tube(piece, -0.2f, 0.17f, Palette.Gold, Surface.Metal);
            Tube(piece, -0.1f, 0.135f, Hex(0x4A1260), Surface.Plain);
            Tube(piece, 0.1f, 0.05f, Palette.NPink, Surface.Neon, 1.5f);
            from = i;
        }

        void Tube(Vector3[] piece, float z, float radius, Vector3 color, float surface, float glow = 0) => kit.At(0, 0, z, () =>
        {
            kit.Tube(piece, radius, color, surface, 12, glow);
            kit.Ball(piece[0], radius, radius, radius, color, surface, 4, glow);
            kit.Ball(piece[^1], radius, radius, radius, color, surface, 4, glow);
        });
    }
}
