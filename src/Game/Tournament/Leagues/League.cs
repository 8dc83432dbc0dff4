using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>A league. After each tournament, players can move to a higher or lower one.</summary>
/// <param name="Picture">Address of the emblem.</param>
/// <param name="Bonuses">Percentages, in the order of <see cref="BonusKinds"/>.</param>
public sealed record League(string Name, string? Picture, long Players, long Divisions, bool IsMine, IReadOnlyList<long> Bonuses)
{
    static readonly (string Key, string Picture, string Caption)[] AllKinds =
    [
        (LeagueBonus.Finds, "icon_box", "FINDS"), (LeagueBonus.Boat, "icon_boat", "THE BOAT"), (LeagueBonus.Packs, "gem", "DIAMONDS"),
        (LeagueBonus.Gifts, "gift", "AIR DROPS"), (LeagueBonus.Tasks, "gg_icon_event_notes", "TASKS"),
    ];

    /// <summary>Rewards that are increased in higher leagues. Packs of diamonds are only included if diamonds are sold.</summary>
    public static IReadOnlyList<(string Key, string Picture, string Caption)> BonusKinds =>
        [.. AllKinds.Where(static kind => kind.Key != LeagueBonus.Packs || PurchaseHandler.instance.SellsDiamonds)];

    /// <summary>Returns all leagues, with the highest first.</summary>
    /// <param name="told">Number of players and divisions by the number of the league. Leagues without players are missing.</param>
    public static IReadOnlyList<League> ReadAll(Json? told) =>
        [.. (Items.instance.GetGroup("TOURNAMENT_LEAGUES")?.items ?? [])
            .OrderByDescending(NumberOf).Select(item => Read(item, told?[item.name]))];

    static League Read(Items.ItemConf item, Json? told)
    {
        bool isMine = NumberOf(item) == Math.Max(1, User.instance.info.tournamentLeague);
        long[] bonuses = [.. BonusKinds.Select(kind => Util.GetLong(item.data, ["C", kind.Key]))];
        string? emblem = Items.instance.Media.Of(item.data["C"], "th_l");
        return new(item.locale.name, emblem, Util.GetLong(told, ["p"]), Util.GetLong(told, ["dv"]), isMine, bonuses);
    }

    static int NumberOf(Items.ItemConf item) =>
        int.TryParse(item.name, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
