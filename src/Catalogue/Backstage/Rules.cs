namespace Catalogue;

/// <param name="FoundedDay">Days between the arrival of the first resident and the founding of the gang.</param>
/// <param name="Emblem">Item whose picture is the gang's emblem.</param>
public sealed record Gang(string Name, int Level, int FoundedDay, string Motto, string Emblem);

public sealed record GangLevel(int Members, int BonusPercent);

/// <param name="Up">Percentage of players who move up to the next league.</param>
/// <param name="Down">Percentage of players who move down.</param>
public sealed record League(int Up, int Down);

public sealed record TournamentTurn(string Item, int Hours);

/// <param name="Gives">Reward. Each player can receive it once.</param>
/// <param name="ValidUntil">Unix time in seconds; 0 if the code never expires.</param>
public sealed record PromoCode(IReadOnlyDictionary<string, int> Gives, long ValidUntil);

/// <param name="Wall">Name of the setting that contains the wall's id.</param>
/// <param name="Author">Item of the character who wrote the post.</param>
/// <param name="Time">Unix time in seconds.</param>
public sealed record PrintedPost(string Wall, string Author, long Time, string Text);
