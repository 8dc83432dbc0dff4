using Models;

namespace Game;

/// <summary>What the ground of a hood grows from.</summary>
/// <param name="Seed">The hood's own. Every seed looks designed; 4 puts pool, chess board and sun mosaic round the mansion.</param>
/// <param name="Plants">Cells with the player's own trees: gardens keep away, the lawn goes on below them.</param>
/// <param name="Taste">The only pieces that its owner wants, whatever his houses wish for. Null for all of them.</param>
public sealed record Estate(int Seed, IReadOnlyList<House> Houses, Func<int, int, bool> IsStreet,
    IReadOnlySet<(int X, int Z)> Plants, IReadOnlyList<Floor>? Taste = null);

/// <param name="X">Lower corner of its lot.</param>
public readonly record struct House(string Look, int X, int Z, int Side)
{
    public bool Covers(int x, int z) => x >= X && x < X + Side && z >= Z && z < Z + Side;

    /// <summary>The same place, counted from the first cell of the ground.</summary>
    public House FromFirst() => this with { X = X - Ground.First, Z = Z - Ground.First };
}
