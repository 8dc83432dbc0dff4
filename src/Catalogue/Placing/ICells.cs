namespace Catalogue;

/// <summary>Occupied cells of a hood. Game and server store them in different ways.</summary>
public interface ICells
{
    /// <summary>
    /// Returns the key under which the game or the server stores the item on this cell. Null for free cells and outside the hood.
    /// </summary>
    object? GetOccupant(int x, int z);
}
