using System.Numerics;

namespace Models;

/// <summary>Scaffolding around buildings that are under construction, or in use while they are upgraded.</summary>
public static class Scaffolding
{
    /// <summary>Returns the whole model with scaffolding around its walls. The roof and the emblem on it remain visible.</summary>
    public static Building Make(ModelBuilder model)
    {
        Building b = new();
        b.Vertices.AddRange(model.Vertices);
        b.Lamps.AddRange(model.Lamps);
        float top = model.Vertices.Max(static vertex => vertex.Position.Y), height = Math.Clamp(top * 0.52f, 0.6f, 3);
        const float Raster = 0.25f;
        bool[,] solid = Cut.SolidAt(model.Vertices, height * 0.6f, Raster, out float x0, out float z0);
        Vector3 low = new(1e9f), high = new(-1e9f);
        for (int x = 0; x < solid.GetLength(0); x++)
            for (int z = 0; z < solid.GetLength(1); z++)
            {
                if (!solid[x, z]) continue;
                low = Vector3.Min(low, V(x0 + x * Raster, 0, z0 + z * Raster));
                high = Vector3.Max(high, V(x0 + (x + 1) * Raster, 0, z0 + (z + 1) * Raster));
            }
        Put(b, low, high, height);
        return b;
    }

    /// <summary>Adds poles, decks, braces, and tarpaulins on the two sides that the player sees.</summary>
    /// <param name="low">Corner of the walls with the lowest x and z.</param>
    /// <param name="high">Corner of the walls with the highest x and z. It is below the other corner if there are no walls.</param>
    public static void Put(Building b, Vector3 low, Vector3 high, float height)
    {
        if (low.X > high.X) (low, high) = (V(-0.5f, 0, -0.5f), V(0.5f, 0, 0.5f));
        const float Gap = 0.16f, Deck = 0.3f;
        var middle = (low + high) / 2;
        for (int side = 0; side < 4; side++)
        {
            var (width, depth) = side % 2 == 0 ? (high.X - low.X, high.Z - low.Z) : (high.Z - low.Z, high.X - low.X);
            b.At(middle.X, 0, middle.Z, () => b.Side(side, depth / 2 + Gap, () => Front(b, side, width, height, Deck)));
        }
    }

    static void Front(Building b, int side, float width, float height, float deck)
    {
        float left = -width / 2, right = width / 2;
        int fields = Math.Max(1, (int)MathF.Round(width / 0.95f));
        float field = width / fields;
        for (int i = 0; i <= fields; i++)
        {
            float x = left + field * i;
            foreach (float z in new[] { 0, deck }) b.Tube([V(x, 0, z), V(x, height, z)], 0.024f, Palette.Pole, Surface.Metal, 5);
        }
        for (float y = 0.8f; y < height; y += 0.85f)
        {
            b.Box(left - 0.05f, y, 0.02f, right + 0.05f, y + 0.04f, deck - 0.02f, Palette.Plank, Surface.Wood, 0.008f, bottom: true);
            b.Tube([V(left, y + 0.34f, deck), V(right, y + 0.34f, deck)], 0.018f, Palette.Pole, Surface.Metal, 5);
        }
        for (int i = 0; i < fields; i += 2)
            b.Tube([V(left + field * i, 0.05f, deck), V(left + field * (i + 1), 0.85f, deck)],
                0.016f, Palette.Pole * 0.85f, Surface.Metal, 5);
        Vector3 lamp = V(left + field * (fields / 2), MathF.Min(height, 0.8f) + 0.1f, deck + 0.06f); // for work at night
        b.Ball(lamp, 0.06f, 0.06f, 0.06f, Palette.NWhite, Surface.Lamp, 2, 0.5f);
        b.Light(Vector3.Transform(lamp + V(0, 0.1f, 0.35f), b.Place),
            Vector3.TransformNormal(-Vector3.UnitZ, b.Place), new Vector3(1, 0.82f, 0.55f) * 0.9f, 2.4f);
        if (side < 2)
            Tarp(b, side == 0 ? left : right - field, side == 0 ? left + field : right,
                0.25f, height - 0.02f, deck + 0.03f, side == 0 ? Hex(0x3FA7D6) : Hex(0xF2F0E6));
    }

    static void Tarp(Building b, float x0, float x1, float y0, float y1, float z, Vector3 c)
    {
        const int N = 10;
        Vector3 P(int i, int k)
        {
            float t = (float)i / N;
            return V(x0 + (x1 - x0) * t, k == 0 ? y0 + 0.05f * MathF.Sin(t * 9) : y1, z + (k == 0 ? 0.05f : 0.012f) * MathF.Sin(t * 19));
        }
        for (int i = 0; i < N; i++)
        {
            Vector3 a = P(i, 0), e = P(i + 1, 0), f = P(i + 1, 1), g = P(i, 1), n = Vector3.Normalize(Vector3.Cross(e - a, g - a));
            if (n.Z < 0) n = -n;
            b.Tri(a, e, f, n, n, n, c, Surface.Cloth);
            b.Tri(a, f, g, n, n, n, c, Surface.Cloth);
            b.Tri(a, e, f, -n, -n, -n, c * 0.7f, Surface.Cloth);
            b.Tri(a, f, g, -n, -n, -n, c * 0.7f, Surface.Cloth);
        }
    }
}
