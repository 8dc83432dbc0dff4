using System.Numerics;

namespace Models;

/// <summary>What stands on the roof of a gang's house: the emblem of whatever gang it is.</summary>
public static partial class Premises
{
    /// <summary>Of the house: its ground floor, and each floor over it.</summary>
    const float GangHall = 1.35f, GangStorey = 0.95f;

    const float EmblemFoot = 0.9f;

    /// <summary>Where the walls of the house stand on its lot.</summary>
    static readonly Vector3 GangWalls = new(-0.25f, 0, -0.3f);

    /// <param name="emblem">Null leaves its place on the roof free.</param>
    internal static Building GangHouse(int look, Kit? emblem) => GangHouse(look, b => Fit(b, emblem));

    /// <summary>The emblem alone, at its place over the lot: it can move by itself.</summary>
    internal static Building GangEmblem(int look, Kit emblem)
    {
        Building b = new();
        b.At(GangWalls, () => b.At(EmblemPlace(look), () => OnPlinth(b, EmblemSize(look), k => Fit(k, emblem), EmblemFoot)));
        return b;
    }

    internal static Vector3 GangEmblemFoot(int look) => GangWalls + EmblemPlace(look);

    static float EmblemSize(int look) => 0.8f * Grown[look];

    static Vector3 EmblemPlace(int look) => new(0.32f, GangHall + GangStorey * GangStoreys(look) + 0.04f, 0.32f);

    static int GangStoreys(int look) => Math.Min(look - 1, 2);

    /// <summary>As large as there is room on the plinth, whatever it is.</summary>
    static void Fit(Building b, Kit? emblem)
    {
        const float Wide = 2.1f, High = 2.3f;
        if (emblem is null) return;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in emblem.Vertices) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        var (size, middle) = (high - low, (low + high) / 2);
        float scale = MathF.Min(Wide / MathF.Max(size.X, size.Z), High / size.Y);
        b.RotY(-45, () => b.At(0, -EmblemFoot, 0,
            () => b.Scale(new(scale), () => b.At(-middle.X, -low.Y, -middle.Z, () => b.Put(emblem)))));
    }
}
