using System.Numerics;
using System.Security.Cryptography;

namespace Models;

/// <summary>Turns the meshes of a model file into a <see cref="Kind"/>, which is drawn and lit like all other models of the game.</summary>
public static class FileModel
{
    /// <summary>
    /// Maximum size in units in each direction, and maximum number of
    /// triangles. Pictures of larger models would take too much space and time.
    /// </summary>
    const float MaxSize = 8;
    const int MaxTriangles = 60_000;

    /// <summary>Maximum number of pictures of the animation for each direction.</summary>
    const int MostSteps = 32;

    /// <summary>
    /// Maximum area of all pictures together, in square units on the screen, and maximum
    /// number of vertices that are kept in memory while the pictures are rendered.
    /// </summary>
    const float MaxPictureArea = 900;
    const int MostCorners = 3_000_000;

    const int Headings = 8;

    /// <summary>
    /// Creates the kind. Its name is a hash of everything that is visible, because the pictures are cached under this name.
    /// </summary>
    /// <param name="meshes">All parts of the model. Parts with a shorter animation repeat it while the longest one runs.</param>
    /// <param name="isEven">Renders additional pictures between the frames of the animation, so that the movement is smooth.</param>
    /// <exception cref="InvalidDataException">The model is empty or too large.</exception>
    public static Kind Make(IReadOnlyList<AnimatedMesh> meshes, bool isEven)
    {
        float longest = CheckSize(meshes.SelectMany(static mesh => mesh.Points));
        int triangles = Count(meshes.Sum(static mesh => mesh.Triangles));
        if (triangles == 0 || !(longest > 0)) throw new InvalidDataException("There is nothing to be seen in it.");

        var slowest = meshes.MaxBy(static mesh => mesh.Seconds)!;
        int[] turns = [.. meshes.Select(mesh => mesh.Seconds > 0 ? Math.Max(1, (int)MathF.Round(slowest.Seconds / mesh.Seconds)) : 1)];
        return new($"file/{NameOf(meshes)}", phase =>
        {
            ModelBuilder kit = new();
            for (int i = 0; i < turns.Length; i++) meshes[i].AddTo(kit, phase * turns[i] % 1);
            return kit;
        })
        {
            DirectionCount = Headings, FrameCount = StepsOf(slowest.Frames, isEven, longest, triangles),
            HalfWidth = 0.14f, LightSampleOffset = Vector2.Zero,
        };
    }

    /// <returns>The largest dimension in cells.</returns>
    /// <exception cref="InvalidDataException">The model is too large.</exception>
    internal static float CheckSize(IEnumerable<Vector3> points)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var point in points) (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        var size = high - low;
        float longest = MathF.Max(MathF.Max(size.X, size.Y), size.Z);
        return longest <= MaxSize ? longest
            : throw new InvalidDataException($"It is {longest:0} cells large, and {MaxSize} is the most. One unit is one cell.");
    }

    /// <returns>The same number.</returns>
    /// <exception cref="InvalidDataException">There are too many triangles.</exception>
    internal static int Count(int triangles) => triangles <= MaxTriangles ? triangles
        : throw new InvalidDataException($"It has more than {MaxTriangles} triangles. Those with a fine texture count as several.");

    /// <summary>
    /// Returns the number of pictures of an animation: as many as the limits allow, and a multiple of the number of frames if possible.
    /// </summary>
    static int StepsOf(int frames, bool isEven, float size, int triangles)
    {
        if (frames == 1) return 1;
        int most = Math.Clamp((int)MathF.Min(MaxPictureArea / (Headings * size * size), MostCorners / (3 * triangles)), 4, MostSteps);
        return frames > most ? most : isEven ? most / frames * frames : frames;
    }

    static string NameOf(IReadOnlyList<AnimatedMesh> meshes)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var mesh in meshes) mesh.AddTo(sum);
        return Convert.ToHexStringLower(sum.GetHashAndReset())[..16];
    }
}
