using System.Numerics;

namespace Models;

/// <summary>The emblem on the roof of a gang's house. Each gang chooses its own.</summary>
public static partial class Premises
{
    /// <summary>Height of the ground floor and of each upper storey in units.</summary>
    const float GangHall = 1.35f, GangStorey = 0.95f;

    const float EmblemFoot = 0.9f;

    /// <summary>Position of the house on its lot.</summary>
    static readonly Vector3 GangWalls = new(-0.25f, 0, -0.3f);

    /// <summary>Returns the house with the emblem of a gang.</summary>
    /// <param name="emblem">Null for no emblem. Its place on the roof remains free.</param>
    internal static Building GangHouse(int look, ModelBuilder? emblem) => GangHouse(look, b => Fit(b, emblem));

    /// <summary>Returns only the emblem, at its place above the lot, so that it can be animated separately.</summary>
    internal static Building GangEmblem(int look, ModelBuilder emblem)
    {
        Building b = new();
        b.At(GangWalls, () => b.At(EmblemPlace(look), () => OnPlinth(b, EmblemSize(look), k => Fit(k, emblem), EmblemFoot)));
        return b;
    }

    internal static Vector3 GangEmblemFoot(int look) => GangWalls + EmblemPlace(look);

    static float EmblemSize(int look) => 0.8f * EmblemScales[look];

    static Vector3 EmblemPlace(int look) => new(0.32f, GangHall + GangStorey * GangStoreys(look) + 0.04f, 0.32f);

    static int GangStoreys(int look) => Math.Min(look - 1, 2);

    /// <summary>Adds the emblem as large as the space on the plinth allows, whatever its own size is.</summary>
    static void Fit(Building b, ModelBuilder? emblem)
    {
        const float Wide = 2.1f, High = 2.3f;
        if (emblem is null) return;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in emblem.Vertices) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        var (size, middle) = (high - low, (low + high) / 2);
        float scale = MathF.Min(Wide / MathF.Max(size.X, size.Z), High / size.Y);
        b.RotY(-45, () => b.At(0, -EmblemFoot, 0,
            () => b.Scale(new(scale), () => b.At(-middle.X, -low.Y, -middle.Z, () => b.AddModel(emblem)))));
    }
}
