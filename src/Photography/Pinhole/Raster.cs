using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>Determines what is visible: the nearest triangle at each sample, and how near it is.</summary>
/// <param name="withFaces">False to determine only how near it is.</param>
sealed unsafe class Raster(bool withFaces)
{
    /// <summary>Number of unused samples at the end of each row, because eight samples are written at a time.</summary>
    const int Spare = 8;

    /// <summary>Distance in units from the camera, below which nothing is visible.</summary>
    const float Nearest = 0.3f;

    const float Nothing = -1e9f;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Number of samples from one row to the next.</summary>
    public int Stride { get; private set; }

    /// <summary>
    /// How near the surface is; higher values are nearer. With perspective 1 / distance, otherwise units towards the camera.
    /// </summary>
    public float[] Near { get; private set; } = [];

    /// <summary>Index of the triangle, or -1 if there is none.</summary>
    public int[] Faces { get; private set; } = [];

    /// <summary>Positions of the corners in the picture: samples to the right and down, and how near they are.</summary>
    public Vector3[] Places { get; private set; } = [];

    /// <summary>Size of arrays with one element per sample.</summary>
    public int Length => Stride * Height + Spare;

    public void Resize(int width, int height)
    {
        (Width, Height, Stride) = (width, height, width + Spare);
        if (Near.Length < Length) Near = GC.AllocateUninitializedArray<float>(Length);
    }

    /// <summary>Clears the picture.</summary>
    /// <param name="ground">Returns for each row how near the ground is. It hides everything below.</param>
    public void Clear(Func<int, float>? ground = null)
    {
        Array.Fill(Near, Nothing, 0, Length);
        if (ground is not null) for (int y = 0; y < Height; y++) Near.AsSpan(y * Stride, Stride).Fill(ground(y));
        if (!withFaces) return;
        if (Faces.Length < Length) Faces = GC.AllocateUninitializedArray<int>(Length);
        Array.Fill(Faces, -1, 0, Length);
    }

    /// <summary>Clears the samples at the edges, so that everything outside counts as empty.</summary>
    public void ClearRim()
    {
        Near.AsSpan(0, Stride).Fill(Nothing);
        Near.AsSpan((Height - 1) * Stride, Stride).Fill(Nothing);
        for (int y = 0; y < Height; y++) (Near[y * Stride], Near[y * Stride + Width - 1]) = (Nothing, Nothing);
    }

    /// <summary>Calculates the positions of the corners in the picture. Must be called before <see cref="Fill"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Project(List<Vertex> vertices, Matrix4x4 toPoints, bool hasPerspective)
    {
        if (Places.Length < vertices.Count) Places = GC.AllocateUninitializedArray<Vector3>(vertices.Count);
        var from = CollectionsMarshal.AsSpan(vertices);
        if (!hasPerspective)
        {
            for (int i = 0; i < from.Length; i++) Places[i] = Vector3.Transform(from[i].Position, toPoints);
            return;
        }
        for (int i = 0; i < from.Length; i++)
        {
            var place = Vector4.Transform(from[i].Position, toPoints);
            Places[i] = place.W > Nearest ? place.AsVector3() / place.W : new(float.NaN);
        }
    }

    /// <summary>Draws the triangles that face the camera.</summary>
    /// <param name="count">Number of corners, which must have been projected before.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(int count)
    {
        const float Wide = 0.004f; // overlap of adjacent triangles in samples, to avoid gaps between them
        V lane = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        fixed (Vector3* places = Places) fixed (float* nearest = Near) fixed (int* faces = Faces)
        for (int i = 0; i < count; i += 3)
        {
            Vector3 a = places[i], b = places[i + 2], c = places[i + 1]; // swapped, because y points down
            float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
            if (!(area > 1e-7f)) continue; // faces away from the camera, or extends behind it
            Vector3 low = Vector3.MinNative(a, Vector3.MinNative(b, c)), high = Vector3.MaxNative(a, Vector3.MaxNative(b, c));
            int left = Math.Max(0, (int)MathF.Ceiling(low.X - Wide)), right = Math.Min(Width - 1, (int)MathF.Floor(high.X + Wide));
            int top = Math.Max(0, (int)MathF.Ceiling(low.Y - Wide)), bottom = Math.Min(Height - 1, (int)MathF.Floor(high.Y + Wide));
            if (left > right || top > bottom) continue;
            // Distance of a sample from each side of the triangle, and its change to the right and down.
            float abX = a.Y - b.Y, abY = b.X - a.X, bcX = b.Y - c.Y, bcY = c.X - b.X, caX = c.Y - a.Y, caY = a.X - c.X;
            float abWide = (MathF.Abs(abX) + MathF.Abs(abY)) * Wide, bcWide = (MathF.Abs(bcX) + MathF.Abs(bcY)) * Wide,
                caWide = (MathF.Abs(caX) + MathF.Abs(caY)) * Wide;
            float zX = ((b.Z - a.Z) * caX + (c.Z - a.Z) * abX) / area, zY = ((b.Z - a.Z) * caY + (c.Z - a.Z) * abY) / area;
            V most = F(high.Z), least = F(low.Z), face = Vector256.Create(i / 3).AsSingle();
            for (int y = top; y <= bottom; y++)
            {
                float ab = abX * (left - a.X) + abY * (y - a.Y) + abWide, bc = bcX * (left - b.X) + bcY * (y - b.Y) + bcWide,
                    ca = caX * (left - a.X) + caY * (y - a.Y) + caWide;
                float z = a.Z + zX * (left - a.X) + zY * (y - a.Y);
                int at = y * Stride + left;
                for (int x = left; x <= right; x += 8, at += 8)
                {
                    V step = lane + F(x - left);
                    V inside = Min(F(ab) + step * abX, Min(F(bc) + step * bcX, F(ca) + step * caX));
                    V near = Max(least, Min(most, F(z) + step * zX)), before = Vector256.Load(nearest + at);
                    V mask = Vector256.GreaterThanOrEqual(inside, V.Zero) & Vector256.GreaterThan(near, before);
                    if (mask.ExtractMostSignificantBits() == 0) continue;
                    Vector256.ConditionalSelect(mask, near, before).Store(nearest + at);
                    if (withFaces) Vector256.ConditionalSelect(mask, face, Vector256.Load((float*)faces + at)).Store((float*)faces + at);
                }
            }
        }
    }
}
