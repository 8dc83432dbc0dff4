using System.Numerics;

namespace Models;

/// <summary>Splits large triangles, because light and shade are only computed at their corners.</summary>
public static class Subdivision
{
    /// <summary>
    /// Splits all edges that are longer than <paramref name="longest"/>.
    /// Adjacent triangles are split at the same points, so that no gaps appear.
    /// </summary>
    public static List<Vertex> Split(List<Vertex> vertices, float longest)
    {
        float most = longest * longest;
        return Split(vertices, (from, to) => Vector3.DistanceSquared(from, to) > most);
    }

    /// <param name="isLong">Returns true if the edge between two points must be split.
    /// It is called from both ends of an edge and must return the same value.</param>
    public static List<Vertex> Split(List<Vertex> vertices, Func<Vector3, Vector3, bool> isLong)
    {
        List<Vertex> result = new(vertices.Count * 3 / 2);
        for (int i = 0; i < vertices.Count; i += 3) Split(vertices[i], vertices[i + 1], vertices[i + 2], isLong, result, 8);
        return result;
    }

    static void Split(in Vertex a, in Vertex b, in Vertex c, Func<Vector3, Vector3, bool> isLong, List<Vertex> result, int turns)
    {
        bool ab = isLong(a.Position, b.Position), bc = isLong(b.Position, c.Position), ca = isLong(c.Position, a.Position);
        int count = (ab ? 1 : 0) + (bc ? 1 : 0) + (ca ? 1 : 0);
        if (count == 0 || turns == 0)
        {
            result.Add(a);
            result.Add(b);
            result.Add(c);
            return;
        }
        // Rotate the corners until one of the two cases below fits: a single
        // long edge must be a-b, and of two long edges neither may be a-b.
        if (count == 1 && !ab || count == 2 && ab)
        {
            Split(b, c, a, isLong, result, turns);
            return;
        }
        Vertex p = Middle(a, b), q = Middle(b, c), r = Middle(c, a);
        turns--;
        if (count == 1)
        {
            Split(a, p, c, isLong, result, turns);
            Split(p, b, c, isLong, result, turns);
        }
        else if (count == 2)
        {
            Split(c, r, q, isLong, result, turns);
            Split(r, a, b, isLong, result, turns);
            Split(r, b, q, isLong, result, turns);
        }
        else
        {
            Split(a, p, r, isLong, result, turns);
            Split(p, b, q, isLong, result, turns);
            Split(r, q, c, isLong, result, turns);
            Split(p, q, r, isLong, result, turns);
        }
    }

    static Vertex Middle(Vertex a, Vertex b)
    {
        var normal = a.Normal + b.Normal;
        return a with
        {
            Position = (a.Position + b.Position) / 2,
            Normal = normal.LengthSquared() > 1e-6f ? Vector3.Normalize(normal) : a.Normal,
            Uv = (a.Uv + b.Uv) / 2,
            Color = (a.Color + b.Color) / 2,
        };
    }
}
