/*
 * Answers leaders/get_leaders with one page of a ranking and the caller's own place. List checks
 * the statistic, lets Rank sort all players anew, and cuts out the page.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Rankings by various statistics. They include real players and residents.</summary>
sealed class RankingCalls(Players players, Gangs gangs) : IFeature
{
    const int Most = 200;

    public void AddTo(Dictionary<string, Route> routes) => routes["leaders/get_leaders"] = new(Access.Player, List);

    void List(Call call)
    {
        string stat = call["stat"];
        if (!Life.Keys.Contains(stat)) throw new Refusal(Refused.BadRequest); // resources are private
        var ranking = Rank(stat);
        // Skip 100 and count 500 give places 101 to 300; skipping past the end gives an empty
        // page.
        Player[] shown = [.. ranking.Skip(Number(call["skip"])).Take(Math.Min(Number(call["count"]), Most))];
        var leaders = Json.List();
        foreach (var player in shown)
        {
            call.Show(player, isBrief: true);
            leaders.Add(new Json
            {
                [CardField.Player] = player.Id, [stat] = player.Stats[stat], [PlayerInfo.Cup] = player.Info[PlayerInfo.Cup],
            });
        }
        call.Reply["leaders"] = leaders;
        // Searches the whole ranking, not just the page. A missing player has index -1 and so gets
        // place 0.
        call.Reply[CupField.Place] = 1 + ranking.FindIndex(player => player.Id == call.User);
        gangs.Introduce(call, shown.Select(static player => player.Gang));
    }

    /// <summary>With equal values, the player with more experience comes first.</summary>
    List<Player> Rank(string stat) =>
        [.. players.All.OrderByDescending(player => player.Stats[stat]).ThenByDescending(static player => player.Stats[Stat.Xp])
            .ThenBy(static player => player.Id, StringComparer.Ordinal)];

    /// <summary>
    /// Accepts only digits within the range of int, so "-1", " 5" and empty text are refused, and
    /// Skip and Take never receive negative numbers.
    /// </summary>
    static int Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number : throw new Refusal(Refused.BadRequest);
}
