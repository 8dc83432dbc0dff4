namespace Game;

/// <param name="Rank">Several may share one.</param>
public sealed record Winner(UserBase User, long Rank, long Points, long Wins, long Cash, long Diamonds);

/// <summary>How a tournament ended.</summary>
/// <param name="Number">They are counted from 1.</param>
/// <param name="Picture">Address of its trophy.</param>
/// <param name="EndedAt">In seconds of the server's clock.</param>
/// <param name="Winners">The best first.</param>
public sealed record PastTournament(long Number, string Name, string? Picture, long EndedAt, long Pool, IReadOnlyList<Winner> Winners);
