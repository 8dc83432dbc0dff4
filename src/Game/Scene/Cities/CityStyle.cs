namespace Game;

/// <summary>
/// All that makes a city look like itself: its ground, its water, and what stands there. Where it stands is worked out by
/// <see cref="Town"/>, so a new city needs a dozen lines here and two or three models of its own.
/// </summary>
public sealed record CityStyle
{
    /// <summary>Another one arranges the same things otherwise.</summary>
    public required int Seed { get; init; }

    /// <summary>Looks of what lies under everything, and of the streets.</summary>
    public required string Paving { get; init; }

    public required string Streets { get; init; }

    /// <summary>
    /// Streets run along these x and z, from one end of the city to the other. They keep away from the places of the jobs.
    /// </summary>
    public int[] Columns { get; init; } = [-48, -36, -24, -10, 8, 24, 36, 48, 60];

    public int[] Rows { get; init; } = [-59, -47, -35, -23, -11, 9, 23, 35, 47];

    /// <summary>A beach in the west, and the sea behind it.</summary>
    public bool HasSea { get; init; }

    public Basin[] Basins { get; init; } = [];

    /// <summary>What has a place of its own, by the lower corner of its lot. It may stand in the water.</summary>
    public required (string Look, int X, int Z)[] Landmarks { get; init; }

    /// <summary>Designed ground with a place of its own: a runway, rails.</summary>
    public Plot[] Grounds { get; init; } = [];

    /// <summary>Small lights along them.</summary>
    public string? Studs { get; init; }

    public required string[] Houses { get; init; }

    /// <summary>
    /// Where jobs are done there is more room between the houses. So much of it is built, from 0 to 1; the rest are gardens.
    /// </summary>
    public float Density { get; init; } = 0.5f;

    /// <summary>Houses stand wall to wall, with lanes between the rows.</summary>
    public bool IsNarrow { get; init; }

    /// <summary>Of the gardens and along the streets. Without any there are yards instead of gardens.</summary>
    public string[] Plants { get; init; } = [];

    /// <summary>Designed pieces of ground in the gardens.</summary>
    public string[] Beds { get; init; } = [];

    /// <summary>Small things that stand about.</summary>
    public required string[] Clutter { get; init; }

    public required string[] People { get; init; }

    public required string[] Cars { get; init; }
}
