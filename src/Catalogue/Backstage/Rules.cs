namespace Catalogue;

/// <param name="Emblem">The item whose picture they have chosen for themselves.</param>
public sealed record Gang(string Name, int Level, string Motto, string Emblem);

public sealed record GangLevel(int Members, int BonusPercent);

/// <param name="Up">Best part of its players that moves up, in percent.</param>
/// <param name="Down">Last part that moves down, in percent.</param>
public sealed record League(int Up, int Down);

public sealed record TournamentTurn(string Item, int Hours);

/// <param name="Gives">Once to each player.</param>
/// <param name="ValidUntil">Unix seconds; 0 for a code that never ends.</param>
public sealed record PromoCode(IReadOnlyDictionary<string, int> Gives, long ValidUntil);

/// <param name="Wall">The setting that holds its id.</param>
/// <param name="Author">A figure of the game, by its item.</param>
/// <param name="Time">Unix seconds.</param>
public sealed record PrintedPost(string Wall, string Author, long Time, string Text);
