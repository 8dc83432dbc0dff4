using Models;

namespace Game;

/// <summary>Input for the design of a hood's free ground.</summary>
/// <param name="Seed">Seed of the design. 4 places the pool, the chess board and the sun mosaic around the mansion.</param>
/// <param name="Plants">Cells with trees of the player. Designed pieces avoid them, but the lawn continues below them.</param>
/// <param name="AllowedPieces">The only pieces that the owner uses. Null for all pieces.</param>
public sealed record GardenInput(int Seed, IReadOnlyList<House> Houses, Func<int, int, bool> IsStreet,
    IReadOnlySet<(int X, int Z)> Plants, IReadOnlyList<Floor>? AllowedPieces = null);

/// <summary>A building and its lot.</summary>
/// <param name="X">Lowest x of the lot.</param>
/// <param name="Z">Lowest z of the lot.</param>
/// <param name="Side">Width and depth of the lot in cells.</param>
public readonly record struct House(string Look, int X, int Z, int Side)
{
    public bool Covers(int x, int z) => x >= X && x < X + Side && z >= Z && z < Z + Side;

    /// <summary>Returns the same house with coordinates that are counted from the first cell of the ground.</summary>
    public House FromFirst() => this with { X = X - Ground.First, Z = Z - Ground.First };
}
