using Catalogue;

namespace Game;

/// <summary>Keeps track of the current tournament, based on the server's responses and on the clock.</summary>
public sealed class TournamentManager : Service<TournamentManager>
{
    /// <summary>Minimum number of seconds between two automatic requests.</summary>
    const long RequestInterval = 60;

    readonly Dictionary<string, TournamentBase> _known = [];
    long _asked;
    int _unanswered;

    /// <summary>Key of the last prize that was shown automatically; null if there was none since the game has been started.</summary>
    string? _shown;

    /// <summary>Raised when a tournament has started or ended.</summary>
    public Signal<TournamentBase> OnTournamentStatusUpdate = new(once: true);

    /// <summary>Raised when the prize pool, or the player's points or rank, may have changed.</summary>
    public Signal<TournamentBase> OnTournamentDataUpdate = new(once: true);

    /// <summary>Raised when another tournament may have become the current one; null for none.</summary>
    public Signal<TournamentBase?> OnTournamentStateUpdate = new(once: true);

    /// <summary>The running tournament. If there is none, the last or the next one.</summary>
    public TournamentBase? currentTournament { get; private set; }

    /// <summary>The opponent that the player has paid for and not attacked yet.</summary>
    public UserBase? Opponent { get; set; }

    /// <summary>IDs of the opponents whom the player has declined since the last attack. The server does not offer them again.</summary>
    public HashSet<string> Declined { get; } = [];

    /// <summary>
    /// True while the player is about to leave the hood, which would close the window with the prize,
    /// uses a window other than that of the tournament, edits the hood, writes a message, or has something in hand.
    /// </summary>
    static bool IsPlayerBusy =>
        TransitionWindowCtrl.instance is not null || SceneVisibility.HasQuestion
        || SceneVisibility.HasWindow && App.Current.Screen.Down<TournamentWindowCtrl>() is null
        || MetroOverlayManager.instance is { ActiveMetroWindow: not null } || WindowOverlayManager.instance is { IsEmpty: false }
        || App.Current.Pointer.IsDown || App.Current.Keys.Owner is not null
        || SceneController.instance is not { sceneMode: SceneModes.Play, eventsHelper.buyItem: null };

    public void Init()
    {
        IO.instance.OnIOResponse += response =>
        {
            if (response is { isCancelled: false, json: { } told }) ProcessIOResponse(told);
        };
        Main.instance!.OnTimerTick += UpdateStatus;
    }

    /// <summary>
    /// True from the end of the tournament until the announcement has disappeared, after about 7 seconds.
    /// Begins a second early, because the server's clock is slightly ahead and it sends the prize first.
    /// </summary>
    bool IsEndBeingAnnounced => currentTournament?.GetTimeTillEnd() is <= 1 and > -7;

    /// <summary>True if it is time for the next automatic request.</summary>
    bool IsOutdated => _unanswered == 0 && User.instance.Now() > _asked + RequestInterval;

    /// <summary>
    /// Requests the current data. Repeats this silently until the server can be reached, because the player has not asked for it.
    /// </summary>
    /// <param name="tournamentId">Id of the tournament; "now" for the current one.</param>
    /// <param name="divisionId">Id of the division; "now" for the player's current one.</param>
    public void FetchLatestTournamentData(string tournamentId = "now", string divisionId = "now", Action? callback = null)
    {
        _asked = (long)User.instance.Now();
        _unanswered++;
        Dictionary<string, string?> which = new() { [CupField.Id] = tournamentId, ["trnmdvid"] = divisionId };
        IO.Api("tournament/get", which, _ =>
        {
            _unanswered--;
            callback?.Invoke();
        }, IORequestOptions.Signed with { waitTillSuccess = true });
    }

    /// <summary>
    /// Updates the prize pool and the player's rank once a minute, because they depend on the fights of others, which
    /// can last longer than the tournament. Called each second while the player looks at the tournament.
    /// </summary>
    public void KeepUpToDate()
    {
        if (currentTournament is { status: CupField.Active or CupField.Over } && IsOutdated) FetchLatestTournamentData();
    }

    /// <summary>
    /// Shows the prize of the last tournament if the player is in the hood. Only
    /// done once per run; later, the player finds it in the list of prizes.
    /// </summary>
    public void CheckTournamentRewards()
    {
        if (TutorialManager.instance.tutorialActive || PlayModeOverlayWindowCtrl.instance is null) return;
        var reward = User.instance.tournamentRewards[PrizeField.World];
        string? key = reward?[EntryField.Key]?.Text;
        if (reward is null ? _shown is not null || User.instance.atomic.tournamentRewardsCount == 0 : key == _shown) return;
        if (IsPlayerBusy || IsEndBeingAnnounced)
        {
            Main.instance!.After(1, CheckTournamentRewards, nameof(CheckTournamentRewards));
            return;
        }
        _shown = key ?? "";
        if (reward is not null) UIController.instance?.ShowTournamentRewardWindow(reward);
        else TournamentRewardWindowCtrl.ShowNext(); // the player has only collected the prize for the rank among all players
    }

    /// <summary>Returns true if the player can fight this opponent in the tournament.</summary>
    public bool IsCurrentOpponent(UserBase user) => user == Opponent && currentTournament is { status: CupField.Active };

    public void TrackTournamentAnalytics(string action, string? source = null, int? found = null)
    {
        Dictionary<string, string?> texts = new() { ["action"] = action };
        if (currentTournament is { } current) texts["trnm_id"] = current.tournamentId;
        if (source is not null) texts["source"] = source;
        Dictionary<string, double>? numbers = found is { } count ? new() { ["found_user"] = count } : null;
        Analytics.instance.TrackCustom("tournament", texts, numbers, includePlatform: true, includeLocalisaion: true);
    }

    void ProcessIOResponse(Json told)
    {
        for (int i = 0; told[ReplySection.Tournament]?[i] is { } entry; i++)
        {
            if (entry[CupField.Id]?.Text is not { } id) continue;
            if (!_known.TryGetValue(id, out var tournament)) _known[id] = tournament = new(id);
            bool wasActive = tournament.status == CupField.Active;
            tournament.UpdateData(entry);
            OnTournamentDataUpdate.Raise(tournament);
            if (wasActive && tournament.status == CupField.Over && tournament == currentTournament)
                Change(tournament, CupField.Over, "TRNM_ENDED"); // the server's clock is slightly ahead
        }
        if (told[ReplySection.AttackEnd]?["trnm"] is not null)
        {
            Opponent = null;
            TournamentLeaderboardCtrl.Forget();
            FetchLatestTournamentData(); // so that the window shows the new points when the player returns to it
        }
        if (told[ReplySection.TournamentState] is { } state)
        {
            SetCurrent(_known.GetValueOrDefault((state[CupField.Id] ?? state[CupField.LastId])?.Text ?? ""));
            if (state[CupField.Opponent]?.Text is { } drawn)
                Opponent = UserStore.instance.GetOrAddUser(drawn); // in case the game was closed, or the response to the search was lost
        }
        bool isAboutHim = told[ReplySection.Players]?[0]?[CardField.Player]?.Text is not { } other || other == User.instance.userId;
        if (!isAboutHim || currentTournament is not { } current || told[CupField.Position] is not { } position) return;
        (current.userRank, current.userPoints) = (Util.GetLong(position, [CupField.Place]), Util.GetLong(position, [Stat.CupPoints]));
        OnTournamentDataUpdate.Raise(current);
    }

    void SetCurrent(TournamentBase? tournament)
    {
        if (currentTournament != tournament)
        {
            Opponent = null;
            Declined.Clear();
            TournamentLeaderboardCtrl.Forget();
        }
        currentTournament = tournament;
        OnTournamentStateUpdate.Raise(tournament);
        if (tournament is null) return;
        LocalPushNotificationHandler.instance.CheckAndUpdateTournamentLocalNotifications(
            tournament.timeStart, tournament.timeHeat, tournament.timeEnd);
    }

    void UpdateStatus()
    {
        if (currentTournament is not { } current) return;
        if (current.status == "" && current.GetTimeTillStart() < 0) Change(current, CupField.Active, "TRNM_STARTED");
        else if (current.status == CupField.Active && current.GetTimeTillEnd() < 0)
            Change(current, CupField.Over, "TRNM_ENDED");
        else if (current.status == CupField.Over && IsNextInSight(current)) FetchLatestTournamentData();
    }

    /// <summary>
    /// Returns true if it is time to ask for the next tournament. For a while after the end, the last one stays the current one.
    /// </summary>
    bool IsNextInSight(TournamentBase last) =>
        User.instance.Now() > last.timeEnd + Items.instance.GetGameConfig("TRNMSLD", 0) && IsOutdated;

    void Change(TournamentBase tournament, string status, string text)
    {
        tournament.status = status;
        OnTournamentStatusUpdate.Raise(tournament);
        LocalPushNotificationHandler.ShowNow(Items.instance.GetLanguage(text + "_TITLE", ""),
            Items.instance.GetLanguage(text, ""), "icon_trophy", tournament.backgroundColor);
        if (status == CupField.Over) FetchLatestTournamentData(callback: CheckTournamentRewards);
    }
}
