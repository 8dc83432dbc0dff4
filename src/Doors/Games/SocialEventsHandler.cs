using System.Globalization;
using Catalogue;

namespace Doors.Games;

/// <summary>Reports the player's progress to the game service of a phone, while the player is signed in through it.</summary>
public sealed class SocialEventsHandler
{
    const string GameCenter = "gc", PlayGames = "gpg";

    readonly IGameService _service;

    /// <summary>
    /// Latest level and numbers of won fights, successful defences and completed jobs that the server has sent since the start.
    /// </summary>
    readonly Dictionary<string, long> _told = new() { [Stat.Level] = 0, [Stat.AttacksWon] = 0, [Stat.DefensesWon] = 0, [Stat.Jobs] = 0 };

    public SocialEventsHandler(IGameService service)
    {
        _service = service;
        IO.instance.OnIOResponse += OnIOResponse;
        Main.instance!.OnHomeShown += UpdateAchievementProgress;
    }

    static string Way => Login.instance.loginHandler?.GetAuthType() ?? "";

    static bool IsSignedInThroughService => Way is GameCenter or PlayGames;

    /// <summary>Reports achievements that the player reached while the service was unavailable.</summary>
    public void UpdateAchievementProgress()
    {
        if (!_service.IsAuthenticated || !IsSignedInThroughService) return;
        _service.LoadAchievements(known =>
        {
            var earned = Earned().ToHashSet();
            foreach (var (id, isCompleted) in known)
                if (!isCompleted && earned.Contains(id)) Report(id);
        });
    }

    void OnIOResponse(IOResponse response)
    {
        if (!IsSignedInThroughService) return;
        if (response.json?[ReplySection.Stats] is { } stats) EvalUserStats(stats);
        if (response.json?[ReplySection.Achievements] is { IsObject: true } reached) ReportAchievement(reached);
    }

    void EvalUserStats(Json stats)
    {
        foreach (string key in (string[])[.. _told.Keys])
        {
            if (stats[key]?.Whole is not { } value) continue;
            if (value > _told[key] && _service.IsAuthenticated && Leaderboard(key) is { } leaderboard)
                _service.ReportScore(value, leaderboard);
            _told[key] = value;
        }
    }

    void ReportAchievement(Json reached)
    {
        foreach (string key in reached.Keys)
            if (int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int id)
                && Items.instance.GetItem(id)?.masteries.ElementAtOrDefault(Util.GetInt(reached, [key]) - 1) is { } level
                && Id(level) is { } told) Report(told);
    }

    static IEnumerable<string> Earned() =>
        from reached in User.instance.achievements.list
        from level in Items.instance.GetItem(reached.Key)?.masteries.Take(reached.Value) ?? []
        let id = Id(level)
        where id is not null
        select id;

    void Report(string achievement)
    {
        if (_service.IsAuthenticated) _service.ReportProgress(achievement, 100);
    }

    /// <summary>Returns the service's id for a leaderboard; null if there is none.</summary>
    static string? Leaderboard(string key) => Way == GameCenter ? key == Stat.Level ? "pl" : key
        : Items.instance.GetGroupItem("DB_USER", key) is { } item ? PlayGamesId(item) : null;

    static string? Id(Items.ItemConf achievement) =>
        Way == GameCenter ? achievement.itemIdOrg.ToString(CultureInfo.InvariantCulture) : PlayGamesId(achievement);

    static string? PlayGamesId(Items.ItemConf item) => item.data["C"]?["gpgid"]?.Text?.Trim() is { Length: > 0 } id ? id : null;
}
