/*
 * Draws words with a stroke font. Glyph holds the strokes of each character as points on a grid of
 * digits; Text scales them to the wanted height and passes each stroke to Tube, or to Ribbon if
 * the letters are to be flat. TextWidth and Text both rely on AdvanceOf, so a change of a letter's
 * width also moves the start of the centred word. Ribbon places one Box per segment by Push and
 * Pop, and fills the bends with wedges.
 */
using System.Numerics;

namespace Models;

public partial class ModelBuilder
{
    /// <summary>Strokes of each letter, separated by "|". Each point is given by two digits, x and y, where "-" stands for -1.</summary>
    static readonly Dictionary<char, string> Glyph = new()
    {
        ['A'] = "00 04 16 36 44 40|02 42",
        ['B'] = "00 06 36 45 44 33 03|33 42 41 30 00",
        ['C'] = "45 36 16 05 01 10 30 41",
        ['D'] = "00 06 26 44 42 20 00",
        ['E'] = "46 06 00 40|03 33",
        ['F'] = "46 06 00|03 33",
        ['G'] = "45 36 16 05 01 10 30 41 43 23",
        ['H'] = "00 06|40 46|03 43",
        ['I'] = "20 26",
        ['J'] = "46 41 30 10 01",
        ['K'] = "00 06|46 03 40",
        ['L'] = "06 00 40",
        ['M'] = "00 06 23 46 40",
        ['N'] = "00 06 40 46",
        ['O'] = "10 01 05 16 36 45 41 30 10",
        ['P'] = "00 06 36 45 44 33 03",
        ['Q'] = "10 01 05 16 36 45 41 30 10|22 40",
        ['R'] = "00 06 36 45 44 33 03|23 40",
        ['S'] = "45 36 16 05 04 13 33 42 41 30 10 01",
        ['T'] = "06 46|26 20",
        ['U'] = "06 01 10 30 41 46",
        ['V'] = "06 20 46",
        ['W'] = "06 10 23 30 46",
        ['X'] = "00 46|06 40",
        ['Y'] = "06 23 46|23 20",
        ['Z'] = "06 46 00 40",
        ['0'] = "10 01 05 16 36 45 41 30 10",
        ['1'] = "05 26 20",
        ['2'] = "05 16 36 45 44 00 40",
        ['3'] = "05 16 36 45 44 33 42 41 30 10 01|33 13",
        ['4'] = "30 36 02 42",
        ['5'] = "46 06 04 34 43 41 30 10 01",
        ['6'] = "45 36 16 05 01 10 30 41 42 33 03",
        ['7'] = "06 46 10",
        ['8'] = "13 04 05 16 36 45 44 33 13 02 01 10 30 41 42 33",
        ['9'] = "41 30 45 36 16 05 04 13 33 44",
        ['$'] = "45 36 16 05 04 13 33 42 41 30 10 01|27 2-",
        ['&'] = "40 04 05 16 25 24 01 10 20 42",
        ['-'] = "13 33",
        ['!'] = "26 22|20 21",
        ['\''] = "26 25",
        ['.'] = "20 21",
        [' '] = "",
    };

    /// <summary>
    /// The factors are multiplied by 0.86 * h. An A thus advances by 0.79 h while its strokes are
    /// 0.7 h wide, which leaves a gap of 0.09 h.
    /// </summary>
    static float AdvanceOf(char c) => c is 'I' or '!' or '\'' or '.' ? 0.42f : c == ' ' ? 0.5f : c is 'M' or 'W' ? 1.16f : 0.92f;

    /// <summary>Returns the width of a word.</summary>
    /// <param name="apart">Additional space between the letters, as a fraction of their height.</param>
    public static float TextWidth(string s, float h, float apart = 0) =>
        s.Sum(AdvanceOf) * h * 0.86f - 0.2f * h * 0.86f + (s.Length - 1) * apart * h;

    /// <summary>Adds a word that faces +z. It is centred at x = 0 and stands on y = 0.</summary>
    public void Text(
        string s, float h, float r, Vector3 color, float surface = Surface.Neon,
        float glow = 1, bool solid = false, float depth = 0.06f, float apart = 0)
    {
        // Six grid rows make up the height h, so with h = 6 one row is one unit.
        float u = h / 6, x = -TextWidth(s, h, apart) / 2;
        foreach (var c in s)
        {
            // Must name the same characters as the narrow case of AdvanceOf. Their strokes lie in
            // column 2, so they are moved left by 1.4 columns to start at column 0.6.
            bool thin = c is 'I' or '!' or '\'' or '.';
            // M and W are stretched to 4 * 1.36 / 6 = 0.91 h and advance by 1.0 h, which keeps the
            // gap of the other letters.
            float adv = AdvanceOf(c) * h * 0.86f, ox = thin ? -1.4f * u * 1.05f : 0, sx = c is 'M' or 'W' ? 1.36f : 1.05f;
            // A character without an entry, such as a lower-case letter, throws
            // KeyNotFoundException.
            foreach (var st in Glyph[c].Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                // "46" becomes column 4, row 6, and "2-" becomes column 2, one row below the base
                // line.
                var pts = st.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(t => new Vector3(x + ox + (t[0] - '0') * u * sx, (t[1] == '-' ? -1 : t[1] - '0') * u, 0))
                    .ToList();
                // For a ribbon, r is half the width of the strip; for a tube, it is the radius.
                if (solid) Ribbon(pts, r, depth, color, surface, glow);
                else Tube(pts, r, color, surface, r < 0.04f ? 5 : 6, glow);
            }
            x += adv + apart * h;
        }
    }

    /// <summary>Adds a flat strip along a line, with round corners and square ends.</summary>
    void Ribbon(List<Vector3> line, float r, float depth, Vector3 color, float surface, float glow)
    {
        // Exact comparison works because equal digits give equal coordinates. A closed line such
        // as the O gets a corner at its start instead of extended ends.
        bool isClosed = line[0] == line[^1];
        float end = isClosed ? 0 : r * 0.8f;
        Vector3 rise = new(0, 0, depth);
        for (int i = 0; i + 1 < line.Count; i++)
        {
            var way = line[i + 1] - line[i];
            // Rotates first, then moves, so that the segment runs from the origin along +x and can
            // be built as a plain box.
            Push(Matrix4x4.CreateRotationZ(MathF.Atan2(way.Y, way.X)) * Matrix4x4.CreateTranslation(line[i]));
            Box(i == 0 ? -end : 0, -r, 0, way.Length() + (i + 2 == line.Count ? end : 0), r, depth, color, surface, 0, glow);
            Pop();
            if (i + 2 < line.Count) Corner(way, line[i + 2] - line[i + 1], line[i + 1]);
            else if (isClosed) Corner(way, line[1] - line[0], line[0]);
        }

        // Fills the gap on the outer side of a bend.
        void Corner(Vector3 from, Vector3 to, Vector3 at)
        {
            // The remainder keeps the turn within half a circle: from 170 to -170 degrees it is
            // 20, not -340.
            float start = MathF.Atan2(from.Y, from.X), turn = MathF.IEEERemainder(MathF.Atan2(to.Y, to.X) - start, MathF.Tau);
            // A right angle gets 2 steps, or 8 in a close-up. A straight joint gets none, so Out
            // never divides by zero.
            int steps = (int)MathF.Ceiling(MathF.Abs(turn) / (DetailReduction < 0 ? 0.2f : 0.8f));
            for (int i = 0; i < steps; i++)
            {
                Vector3 a = Out(i), b = Out(i + 1);
                Tri(at + rise, at + a * r + rise, at + b * r + rise, Vector3.UnitZ,
                    Vector3.UnitZ, Vector3.UnitZ, color, surface, glow: glow);
                QuadN(at + a * r, at + b * r, at + b * r + rise, at + a * r + rise, a, b, b, a, color, surface, glow, 0);
            }

            Vector3 Out(int step)
            {
                // The wedge starts at a right angle to the line, on the side away from the bend.
                // For a turn from +x to +y it sweeps from -90 to 0 degrees.
                float angle = start + turn * step / steps - MathF.CopySign(MathF.PI / 2, turn);
                return new(MathF.Cos(angle), MathF.Sin(angle), 0);
            }
        }
    }
}
