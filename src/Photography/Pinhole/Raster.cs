using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>Finds what an eye sees: at each point the nearest triangle, and how near it is.</summary>
/// <param name="withFaces">Off: only how near it is.</param>
sealed unsafe class Raster(bool withFaces)
{
    /// <summary>Eight points are written at a time, so there is room for them beyond the last one.</summary>
    const int Spare = 8;

    /// <summary>Units before the eye, where nothing can be seen any more.</summary>
    const float Nearest = 0.3f;

    const float Nothing = -1e9f;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Points from one row to the next.</summary>
    public int Stride { get; private set; }

    /// <summary>How near it is. With perspective one divided by the distance, and else units towards the eye.</summary>
    public float[] Near { get; private set; } = [];

    /// <summary>The number of the triangle, or -1 where there is none.</summary>
    public int[] Faces { get; private set; } = [];

    /// <summary>Where the corners are seen: points to the right and down, and how near.</summary>
    public Vector3[] Places { get; private set; } = [];

    /// <summary>Numbers in each array with one for every point.</summary>
    public int Length => Stride * Height + Spare;

    public void Resize(int width, int height)
    {
        (Width, Height, Stride) = (width, height, width + Spare);
        if (Near.Length < Length) Near = GC.AllocateUninitializedArray<float>(Length);
    }

    /// <summary>Forgets what was seen.</summary>
    /// <param name="ground">For each row how near the ground is that hides what is below it.</param>
    public void Clear(Func<int, float>? ground = null)
    {
        Array.Fill(Near, Nothing, 0, Length);
        if (ground is not null) for (int y = 0; y < Height; y++) Near.AsSpan(y * Stride, Stride).Fill(ground(y));
        if (!withFaces) return;
        if (Faces.Length < Length) Faces = GC.AllocateUninitializedArray<int>(Length);
        Array.Fill(Faces, -1, 0, Length);
    }

    /// <summary>Nothing is nearer than the rim, so that all beyond it looks the same.</summary>
    public void ClearRim()
    {
        Near.AsSpan(0, Stride).Fill(Nothing);
        Near.AsSpan((Height - 1) * Stride, Stride).Fill(Nothing);
        for (int y = 0; y < Height; y++) (Near[y * Stride], Near[y * Stride + Width - 1]) = (Nothing, Nothing);
    }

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

    /// <summary>Fills the triangles that look at the eye.</summary>
    /// <param name="count">Of their corners, which have been projected.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(int count)
    {
        const float Wide = 0.004f; // points by which neighbours overlap, so that nothing shines through between them
        V lane = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        fixed (Vector3* places = Places) fixed (float* nearest = Near) fixed (int* faces = Faces)
        for (int i = 0; i < count; i += 3)
        {
            Vector3 a = places[i], b = places[i + 2], c = places[i + 1]; // y goes down here
            float area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
            if (!(area > 1e-7f)) continue; // it looks away, or reaches behind the eye
            Vector3 low = Vector3.MinNative(a, Vector3.MinNative(b, c)), high = Vector3.MaxNative(a, Vector3.MaxNative(b, c));
            int left = Math.Max(0, (int)MathF.Ceiling(low.X - Wide)), right = Math.Min(Width - 1, (int)MathF.Floor(high.X + Wide));
            int top = Math.Max(0, (int)MathF.Ceiling(low.Y - Wide)), bottom = Math.Min(Height - 1, (int)MathF.Floor(high.Y + Wide));
            if (left > right || top > bottom) continue;
            // How far a point is inside of each side, and how that changes to the right and down.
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
