using System.Numerics;
using System.Security.Cryptography;

namespace Models;

/// <summary>Makes a model of meshes that came from a file, so that it stands in the light of the hood like any of ours.</summary>
public static class FileBody
{
    /// <summary>Units in each direction, and triangles: beyond that its pictures would take all room and time.</summary>
    const float Largest = 8;
    const int MostTriangles = 60_000;

    /// <summary>Pictures of one turn of its movement, seen from one side.</summary>
    const int MostSteps = 32;

    /// <summary>Of all pictures together, in units of the picture plane, and corners that lie ready at once while they are taken.</summary>
    const float Plane = 900;
    const int MostCorners = 3_000_000;

    const int Headings = 8;

    /// <summary>Its name follows from all that can be seen of it, because its pictures are kept under that.</summary>
    /// <param name="meshes">All of it. Those that are quicker than the slowest repeat their movement meanwhile.</param>
    /// <param name="isEven">It is seen between its frames, too.</param>
    /// <exception cref="InvalidDataException">Nobody could see it.</exception>
    public static Kind Make(IReadOnlyList<MovingMesh> meshes, bool isEven)
    {
        float longest = Measure(meshes.SelectMany(static mesh => mesh.Points));
        int triangles = Count(meshes.Sum(static mesh => mesh.Triangles));
        if (triangles == 0 || !(longest > 0)) throw new InvalidDataException("There is nothing to be seen in it.");

        var slowest = meshes.MaxBy(static mesh => mesh.Seconds)!;
        int[] turns = [.. meshes.Select(mesh => mesh.Seconds > 0 ? Math.Max(1, (int)MathF.Round(slowest.Seconds / mesh.Seconds)) : 1)];
        return new($"file/{NameOf(meshes)}", phase =>
        {
            Kit kit = new();
            for (int i = 0; i < turns.Length; i++) meshes[i].AddTo(kit, phase * turns[i] % 1);
            return kit;
        })
        {
            Headings = Headings, Steps = StepsOf(slowest.Frames, isEven, longest, triangles), Room = 0.14f, LitAt = Vector2.Zero,
        };
    }

    /// <returns>Cells from one end to the other.</returns>
    /// <exception cref="InvalidDataException">Those are too many.</exception>
    internal static float Measure(IEnumerable<Vector3> points)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var point in points) (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        var size = high - low;
        float longest = MathF.Max(MathF.Max(size.X, size.Y), size.Z);
        return longest <= Largest ? longest
            : throw new InvalidDataException($"It is {longest:0} cells large, and {Largest} is the most. One unit is one cell.");
    }

    /// <returns>The same number.</returns>
    /// <exception cref="InvalidDataException">Those are too many.</exception>
    internal static int Count(int triangles) => triangles <= MostTriangles ? triangles
        : throw new InvalidDataException($"It has more than {MostTriangles} triangles. Those with a fine texture count as several.");

    /// <summary>As many as there is room for, and a whole number for each frame if possible.</summary>
    static int StepsOf(int frames, bool isEven, float size, int triangles)
    {
        if (frames == 1) return 1;
        int most = Math.Clamp((int)MathF.Min(Plane / (Headings * size * size), MostCorners / (3 * triangles)), 4, MostSteps);
        return frames > most ? most : isEven ? most / frames * frames : frames;
    }

    static string NameOf(IReadOnlyList<MovingMesh> meshes)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var mesh in meshes) mesh.AddTo(sum);
        return Convert.ToHexStringLower(sum.GetHashAndReset())[..16];
    }
}
