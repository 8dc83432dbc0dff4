using Catalogue;

namespace Game;

/// <summary>What a tournament has brought: for the place among all, or for that in the player's own group.</summary>
/// <param name="Key">By which it is taken.</param>
/// <param name="Picture">Address of the trophy, or of the league's emblem.</param>
/// <param name="League">Of the next tournament; null when this is not about leagues.</param>
/// <param name="Step">Above 0 when he has risen, below when he has fallen.</param>
public sealed record TournamentReward(
    string Key, string Name, string? Picture, long Rank, long Cash, long Diamonds, string? League = null, int Step = 0)
{
    /// <summary>Such as "264 points, 9 wins": what he is rewarded for.</summary>
    public string Record { get; init; } = "";

    /// <summary>The large picture behind it; null when the tournament has none.</summary>
    public string? Place { get; init; }

    public string RankType => League is null ? "World Rank" : "Division Rank";

    public string PoolTitle => League is null ? "Tournament Reward" : "Division Reward";

    /// <summary>What it means for the next one.</summary>
    public string Promotion => League is null ? "" : Step switch
    {
        > 0 => $"Promoted to {League}",
        < 0 => $"Demoted to {League}",
        _ => $"Retained {League}",
    };

    /// <param name="told">As the server has left it.</param>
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
            Place = place,
            Record = told?[PlayerInfo.Cup] is null ? ""
                : $"{Texts.Number(points)} points, {Texts.Number(wins)} {(wins == 1 ? "win" : "wins")}",
        };
    }
}
