namespace Game;

/// <summary>A fight that is over, as lists tell of it.</summary>
/// <param name="Other">Whom the player fought.</param>
/// <param name="Kind">Such as "Raid".</param>
/// <param name="When">Such as "2h ago".</param>
/// <param name="IsWon">By the player.</param>
/// <param name="Damage">Percent of the hood.</param>
/// <param name="Cash">What he has got out of it; below 0 what he has lost.</param>
/// <param name="Product">The same.</param>
public sealed record PastFight(UserBase Other, string Kind, string When, bool IsWon, int Damage, long Cash, long Product);
