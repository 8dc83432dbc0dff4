using System.Numerics;
using System.Runtime.InteropServices;

namespace Models;

/// <summary>A mesh as it is stored in model files, for one frame if it is animated.</summary>
/// <param name="Triangles">Indices of points, three for each triangle.</param>
/// <param name="Uv">Texture coordinates of each point, from the lower left corner. Null for
/// the frames of an animation, which share the coordinates of the mesh that moves.</param>
public sealed record TriangleMesh(Vector3[] Points, int[] Triangles, Vector2[]? Uv = null)
{
    const int PointBytes = 12, UvBytes = 8, IndexBytes = 4;

    /// <summary>Size of the smallest possible mesh in bytes.</summary>
    internal const int MinBytes = 2 * IndexBytes;

    /// <summary>Checks that the mesh can be drawn.</summary>
    /// <returns>This mesh.</returns>
    /// <exception cref="InvalidDataException">The mesh is invalid.</exception>
    public TriangleMesh Validated()
    {
        if (Triangles.Length % 3 != 0) throw new InvalidDataException("One of its triangles has no third corner.");
        foreach (int corner in Triangles)
            if ((uint)corner >= Points.Length)
                throw new InvalidDataException($"One of its triangles needs point {corner}, and there are only {Points.Length}.");
        foreach (var point in Points)
            if (!float.IsFinite(point.X + point.Y + point.Z)) throw new InvalidDataException("One of its points is nowhere.");
        foreach (var place in Uv ?? [])
            if (!float.IsFinite(place.X + place.Y)) throw new InvalidDataException("One of its points lies nowhere on the texture.");
        if (Uv is not null && Uv.Length != Points.Length)
            throw new InvalidDataException("Some of its points have no place on the texture.");
        return this;
    }

    internal static TriangleMesh Read(BinaryReader from, bool hasUv)
    {
        int points = from.ReadInt32(), corners = from.ReadInt32();
        from.RequireBytes(points, hasUv ? PointBytes + UvBytes : PointBytes, "points");
        from.RequireBytes(corners, IndexBytes, "corners of triangles");
        TriangleMesh read = new(from.ReadMany<Vector3>(points), from.ReadMany<int>(corners), hasUv ? from.ReadMany<Vector2>(points) : null);
        return read.Validated();
    }

    internal void Write(BinaryWriter to, bool hasUv)
    {
        if (hasUv && Uv is null) throw new InvalidOperationException("Only frames of a movement have no places on a texture.");
        to.Write(Points.Length);
        to.Write(Triangles.Length);
        to.Write(MemoryMarshal.AsBytes(Points.AsSpan()));
        to.Write(MemoryMarshal.AsBytes(Triangles.AsSpan()));
        if (hasUv) to.Write(MemoryMarshal.AsBytes(Uv.AsSpan()));
    }
}

static class MeshReading
{
    /// <summary>
    /// Throws an exception if the rest of the file is too short for the number of elements that it
    /// claims to have. Otherwise, a damaged file could make the game reserve a huge amount of memory.
    /// </summary>
    /// <param name="bytes">Minimum size of an element.</param>
    public static void RequireBytes(this BinaryReader from, int count, int bytes, string what)
    {
        long left = from.BaseStream.Length - from.BaseStream.Position;
        if (count < 0 || (long)count * bytes > left)
            throw new InvalidDataException($"It claims to have {count} {what}, which do not fit into the file.");
    }

    public static T[] ReadMany<T>(this BinaryReader from, int count) where T : unmanaged
    {
        var many = new T[count];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(many.AsSpan()));
        return many;
    }
}
