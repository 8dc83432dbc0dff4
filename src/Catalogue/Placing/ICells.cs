namespace Catalogue;

/// <summary>The ground of a hood, as the game or the server keeps it.</summary>
public interface ICells
{
    /// <summary>What stands on a cell, told as its owner tells things apart. Null for a free cell, and beyond the hood.</summary>
    object? GetOccupant(int x, int z);
}
