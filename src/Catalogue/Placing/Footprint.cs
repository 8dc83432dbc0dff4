namespace Catalogue;

/// <summary>The rectangle of cells that an item occupies. X and Z are its lowest cell.</summary>
/// <param name="Width">Number of cells along x.</param>
/// <param name="Depth">Number of cells along z.</param>
public readonly record struct Footprint(int X, int Z, int Width, int Depth)
{
    public int Count => Width * Depth;

    /// <summary>Cells in order, along x first.</summary>
    public (int X, int Z) this[int index] => (X + index % Width, Z + index / Width);

    public bool IsInBuildingArea => // written without a sum, which could overflow
        X >= BuildingArea.First && Z >= BuildingArea.First && X <= BuildingArea.End - Width && Z <= BuildingArea.End - Depth;

    public static Footprint Of(Items.ItemConf item, int x, int z)
    {
        var size = item.sceneItemInfo.isoSize;
        return new(x, z, (int)size.X, (int)size.Z);
    }

    public bool Covers(int x, int z) => x >= X && x < X + Width && z >= Z && z < Z + Depth;

    /// <summary>Returns the smallest footprint that contains both.</summary>
    public Footprint Union(Footprint other)
    {
        int x = Math.Min(X, other.X), z = Math.Min(Z, other.Z);
        return new(x, z, Math.Max(X + Width, other.X + other.Width) - x, Math.Max(Z + Depth, other.Z + other.Depth) - z);
    }

    /// <summary>Returns a footprint that is larger by <paramref name="rim"/> cells on each side.</summary>
    public Footprint Grow(int rim) => new(X - rim, Z - rim, Width + 2 * rim, Depth + 2 * rim);
}
