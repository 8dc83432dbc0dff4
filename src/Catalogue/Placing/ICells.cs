namespace Catalogue;

/// <summary>The ground of a hood, as the game or the server keeps it.</summary>
public interface ICells
{
    /// <summary>What stands on a cell, in the way in which its owner tells things apart. Null when the cell is free, or no cell of the hood.</summary>
    object? GetOccupant(int x, int z);
}
