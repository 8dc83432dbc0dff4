/*
 * Grows a hood by drawing sites at random beside the streets and keeping those that are free. It
 * works on the lists it is given: LayStreets adds to the streets and Build to the houses, so each
 * test sees what was placed before. LayStreets has to come before Build if houses are to stand
 * along the new streets.
 */
using Catalogue;

namespace Game;

/// <summary>Stands in for what a player does in days and weeks: houses along his streets, one by one.</summary>
public sealed class Days(List<House> houses, List<(int X, int Z)> streets, (int X, int Z)[] palms)
{
    readonly Dice _dice = new(12);

    public IReadOnlyList<(int X, int Z)> Streets => streets;

    /// <summary>Some more of them, as far as no house is in the way.</summary>
    public void LayStreets()
    {
        foreach (var (x, z, right, front, count) in new[]
        {
            (-6, -16, 2, 0, 14), (6, -16, 0, 2, 10), (-6, 14, 2, 0, 14), (10, 6, 0, 2, 5), (-18, -8, 2, 0, 6), (-18, -8, 0, 2, 10), (-18, 10, 2, 0, 6),
        })
        {
            for (int i = 0; i < count; i++)
            {
                (int X, int Z) piece = (x + right * i, z + front * i);
                if (!streets.Contains(piece) && !houses.Exists(house => Meet(house, piece.X, piece.Z, 2))) streets.Add(piece);
            }
        }
    }

    /// <summary>The first stand alone, later ones also wall to wall.</summary>
    public List<House> Build(int count)
    {
        const int Alone = 8, Most = 40_000;
        List<House> built = [];
        // A site that is refused costs a try too, so a crowded hood can yield fewer houses than
        // asked.
        for (int tries = 0; built.Count < count && tries < Most; tries++)
        {
            int side = built.Count < Alone ? built.Count % 3 == 0 ? 4 : 3 : new[] { 3, 4, 2, 3, 4, 3, 5 }[built.Count % 7];
            var (x, z) = _dice.Pick(streets);
            // Leaves one cell free between street and house: a piece covers x and x + 1, so a
            // house of side 4 takes x - 5 to x - 2, or begins at x + 3.
            int beside = _dice.Chance(0.5f) ? -side - 1 : 3, along = _dice.Between(-2, 3);
            (x, z) = _dice.Chance(0.5f) ? (x + beside, z + along) : (x + along, z + beside);
            // The first eight are tested with a rim of one cell, so a house of side 3 needs 5 x 5
            // free cells.
            int rim = built.Count < Alone ? 1 : 0;
            if (!IsFree(x - rim, z - rim, side + 2 * rim)) continue;
            built.Add(new("", x, z, side));
            houses.Add(built[^1]);
        }
        return built;
    }

    bool IsFree(int x, int z, int side) =>
        BuildingArea.IsInside(x, z) && BuildingArea.IsInside(x + side - 1, z + side - 1) && !houses.Exists(house => Meet(house, x, z, side))
        && !streets.Exists(piece => Meet(new("", piece.X, piece.Z, 2), x, z, side)) && !Array.Exists(palms, palm => new House("", x, z, side).Covers(palm.X, palm.Z));

    /// <summary>
    /// Squares that only touch do not meet: a house at 0 with side 3 leaves a square at 3 free.
    /// </summary>
    static bool Meet(House house, int x, int z, int side) => house.X < x + side && house.X + house.Side > x && house.Z < z + side && house.Z + house.Side > z;
}
