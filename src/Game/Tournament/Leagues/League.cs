namespace Game;

/// <summary>A step of the ladder that players climb from one tournament to the next.</summary>
/// <param name="Picture">Address of its emblem.</param>
/// <param name="Bonuses">Percent: on what the player comes by any time, the boat, gifts and tasks.</param>
public sealed record League(string Name, string? Picture, long Players, long Divisions, bool IsMine, IReadOnlyList<long> Bonuses);
