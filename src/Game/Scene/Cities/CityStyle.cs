namespace Game;

/// <summary>
/// Appearance of a city: ground, water, buildings and decoration. <see cref="Town"/> calculates the
/// positions, so a new city needs only about a dozen lines here and two or three models of its own.
/// </summary>
public sealed record CityStyle
{
    /// <summary>Seed for the arrangement of the buildings.</summary>
    public required int Seed { get; init; }

    /// <summary>Names of the looks for the ground and the streets.</summary>
    public required string Paving { get; init; }

    public required string Streets { get; init; }

    /// <summary>
    /// Positions of the streets: x of each column and z of each row. Streets
    /// cross the whole city and must not touch the locations of the jobs.
    /// </summary>
    public int[] Columns { get; init; } = [-48, -36, -24, -10, 8, 24, 36, 48, 60];

    public int[] Rows { get; init; } = [-59, -47, -35, -23, -11, 9, 23, 35, 47];

    /// <summary>True for a beach and the sea in the west.</summary>
    public bool HasSea { get; init; }

    public Basin[] Basins { get; init; } = [];

    /// <summary>Buildings with a fixed position, given by the lowest x and z of the lot. They may stand in the water.</summary>
    public required (string Look, int X, int Z)[] Landmarks { get; init; }

    /// <summary>Areas of designed ground with a fixed position, such as a runway or rails.</summary>
    public Plot[] Grounds { get; init; } = [];

    /// <summary>Look of small lights along <see cref="Grounds"/>; null for none.</summary>
    public string? GroundLights { get; init; }

    public required string[] Houses { get; init; }

    /// <summary>
    /// Fraction of the area around the jobs that is built on, from 0 to 1; the rest
    /// are gardens. There is more space between the houses there than elsewhere.
    /// </summary>
    public float Density { get; init; } = 0.5f;

    /// <summary>If true, houses touch each other, with lanes only between the rows.</summary>
    public bool IsNarrow { get; init; }

    /// <summary>Plants for gardens and streets. If empty, there are no lawns with trees.</summary>
    public string[] Plants { get; init; } = [];

    /// <summary>Designed pieces of ground for the gardens.</summary>
    public string[] Beds { get; init; } = [];

    /// <summary>Small objects along the streets and between the houses.</summary>
    public required string[] Clutter { get; init; }

    public required string[] People { get; init; }

    public required string[] Cars { get; init; }
}
