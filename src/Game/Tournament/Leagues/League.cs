using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>A step of the ladder that players climb from one tournament to the next.</summary>
/// <param name="Picture">Address of its emblem.</param>
/// <param name="Bonuses">Percent, in the order of <see cref="BonusKinds"/>.</param>
public sealed record League(string Name, string? Picture, long Players, long Divisions, bool IsMine, IReadOnlyList<long> Bonuses)
{
    static readonly (string Key, string Picture, string Caption)[] AllKinds =
    [
        (LeagueBonus.Finds, "icon_box", "FINDS"), (LeagueBonus.Boat, "icon_boat", "THE BOAT"), (LeagueBonus.Packs, "gem", "DIAMONDS"),
        (LeagueBonus.Gifts, "gift", "AIR DROPS"), (LeagueBonus.Tasks, "gg_icon_event_notes", "TASKS"),
    ];

    /// <summary>What leagues bring more of. Packs of diamonds only where they are sold.</summary>
    public static IReadOnlyList<(string Key, string Picture, string Caption)> BonusKinds =>
        [.. AllKinds.Where(static kind => kind.Key != LeagueBonus.Packs || PurchaseHandler.instance.SellsDiamonds)];

    /// <param name="told">By their numbers: how many play there. What is missing is nobody.</param>
    /// <returns>The highest first.</returns>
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
