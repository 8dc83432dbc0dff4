/*
 * Turns a level and a recipe into storey count, decoration switches and sizes, all computed once
 * at construction.
 */
namespace Models;

/// <summary>Number of storeys and decoration of a generated building at each level.</summary>
readonly struct LevelFeatures(int level, Recipe r)
{
    /// <summary>
    /// With 6 cells at level 10 this gives 4 + ExtraStoreys - 1. The outer Max keeps one storey
    /// even when ExtraStoreys is negative enough to cancel the rest.
    /// </summary>
    public readonly int Storeys = Math.Max(
        1,
        (r.Cells <= 2 ? level >= 10 ? 3 : level >= 5 ? 2 : 1 : level >= 10 ? 4 : level >= 7 ? 3 : level >= 3 ? 2 : 1)
            + r.ExtraStoreys
            - (r.Cells >= 6 && level >= 10 ? 1 : 0));
    public readonly bool Awnings = level >= 2, Bands = level >= 3, Lit = level >= 3, Piers = level >= 5, Flowers = level >= 4,
        SecondSign = level >= 5, NeonRim = level >= 7, Balconies = level >= 6,
        Gold = level >= 8, Attic = level is 5 or 6, Penthouse = level >= 10,
        Carpet = level >= 9;
    public readonly float Emblem = 0.40f + 0.05f * level, Clutter = level / 10f;
}
