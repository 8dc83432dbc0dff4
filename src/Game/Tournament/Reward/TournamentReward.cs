using Catalogue;

namespace Game;

/// <summary>A prize from a tournament: either for the rank among all players, or for the rank in the player's division.</summary>
/// <param name="Key">Key with which the prize is claimed.</param>
/// <param name="Picture">Address of the picture of the trophy, or of the league's emblem.</param>
/// <param name="League">The player's league in the next tournament; null if the prize is for the rank among all players.</param>
/// <param name="Step">Positive if the player has moved to a higher league, negative for a lower one.</param>
public sealed record TournamentReward(
    string Key, string Name, string? Picture, long Rank, long Cash, long Diamonds, string? League = null, int Step = 0)
{
    /// <summary>The results for which the player receives the prize, such as "264 points, 9 wins".</summary>
    public string Record { get; init; } = "";

    /// <summary>Name of the background picture; null for the default one.</summary>
    public string? Background { get; init; }

    public string RankType => League is null ? "World Rank" : "Division Rank";

    public string PoolTitle => League is null ? "Tournament Reward" : "Division Reward";

    /// <summary>Tells whether the player's league has changed.</summary>
    public string Promotion => League is null ? "" : Step switch
    {
        > 0 => $"Promoted to {League}",
        < 0 => $"Demoted to {League}",
        _ => $"Retained {League}",
    };

    /// <param name="told">Data of the prize, as sent by the server.</param>
    public static TournamentReward Read(string key, Json? told)
    {
        var item = Items.instance.GetItem(Util.GetInt(told, [PrizeField.Cup]));
        int old = Util.GetInt(told, [PlayerInfo.League]), next = Util.GetInt(told, [PrizeField.NextLeague]);
        var league = Util.GetStr(told, [PrizeField.Kind]) == PrizeField.Group
            ? Items.instance.GetGroupItem("TOURNAMENT_LEAGUES", $"{next}") : null;
        string? picture = league is not null ? Items.instance.Media.Of(league.data["C"], "th_l")
            : item?.info.thumbUrl ?? Items.instance.GetImageAssetUrl("TRNM_REWARD_IMAGE_DEFAULT");
        var gains = told?[Trade.Gains];
        long rank = Util.GetLong(told, [PrizeField.Rank]), cash = Util.GetLong(gains, [Stat.Cash]);
        long diamonds = Util.GetLong(gains, [Stat.SpecialCash]);
        long points = Util.GetLong(told, [PlayerInfo.Cup, Stat.CupPoints]);
        long wins = Util.GetLong(told, [PlayerInfo.Cup, CupField.AttacksWon]);
        string? place = item is null ? null : Items.instance.GetLinked(item, "trwbg")?.name;
        return new(key, item?.locale.name ?? "Tournament", picture, rank, cash, diamonds, league?.locale.name, next - old)
        {
            Background = place,
            Record = told?[PlayerInfo.Cup] is null ? ""
                : $"{Texts.Number(points)} points, {Texts.Number(wins)} {(wins == 1 ? "win" : "wins")}",
        };
    }
}
