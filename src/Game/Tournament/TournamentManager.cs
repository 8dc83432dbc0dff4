using Catalogue;

namespace Game;

/// <summary>Follows the tournament that is going on: by all that replies tell of it, and by the clock in between.</summary>
public sealed class TournamentManager : Service<TournamentManager>
{
    /// <summary>Seconds between two questions whether the next one is in sight.</summary>
    const long Patience = 60;

    readonly Dictionary<string, TournamentBase> _known = [];
    long _asked;
    string? _shown;

    /// <summary>It has begun or ended.</summary>
    public Signal<TournamentBase> OnTournamentStatusUpdate = new(once: true);

    /// <summary>Its pool, or the player's points or place are others.</summary>
    public Signal<TournamentBase> OnTournamentDataUpdate = new(once: true);

    /// <summary>Another one is talked about.</summary>
    public Signal<TournamentBase?> OnTournamentStateUpdate = new(once: true);

    /// <summary>The one that is on; else the last one, or the next.</summary>
    public TournamentBase? currentTournament { get; private set; }

    /// <summary>Whom the player has drawn and not fought yet. He has paid for him.</summary>
    public UserBase? Opponent { get; set; }

    public void Init()
    {
        IO.instance.OnIOResponse += response =>
        {
            if (response is { isCancelled: false, json: { } told }) ProcessIOResponse(told);
        };
        Main.instance!.OnTimerTick += FollowTime;
    }

    /// <param name="tournamentId">"now" for the present one; a division likewise.</param>
    public void FetchLatestTournamentData(string tournamentId = "now", string divisionId = "now", Action? callback = null)
    {
        _asked = (long)User.instance.Now();
        Dictionary<string, string?> which = new() { [CupField.Id] = tournamentId, ["trnmdvid"] = divisionId };
        IO.Api("tournament/get", which, _ => callback?.Invoke(), IORequestOptions.Signed);
    }

    /// <summary>At home he is shown what the last one has brought; once, as long as the game is open. It waits among his rewards.</summary>
    public void CheckTournamentRewards()
    {
        if (TutorialManager.instance.tutorialActive || PlayModeOverlayWindowCtrl.instance is null) return;
        if (User.instance.tournamentRewards[PrizeField.World] is not { } reward || reward[EntryField.Key]?.Text == _shown) return;
        if (TransitionWindowCtrl.instance is not null || App.Current.Screen.Down<MessageWindowCtrl>() is not null
            || MetroOverlayManager.instance is { ActiveMetroWindow: not null })
        {
            // he may be about to leave, and it would go with the scene; or reads what would hide it
            Main.instance!.After(1, CheckTournamentRewards, nameof(CheckTournamentRewards));
            return;
        }
        _shown = reward[EntryField.Key]?.Text;
        UIController.instance?.ShowTournamentRewardWindow(reward);
    }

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
            tournament.UpdateData(entry);
            OnTournamentDataUpdate.Raise(tournament);
        }
        if (told[ReplySection.AttackEnd]?["trnm"] is not null) Opponent = null;
        if (told[ReplySection.TournamentState] is { } state)
        {
            TurnTo(_known.GetValueOrDefault((state[CupField.Id] ?? state[CupField.LastId])?.Text ?? ""));
            if (state[CupField.Opponent]?.Text is { } drawn)
                Opponent = UserStore.instance.GetOrAddUser(drawn); // the game was closed meanwhile, or the answer was lost
        }
        bool isAboutHim = told[ReplySection.Players]?[0]?[CardField.Player]?.Text is not { } other || other == User.instance.userId;
        if (!isAboutHim || currentTournament is not { } current || told[CupField.Position] is not { } position) return;
        (current.userRank, current.userPoints) = (Util.GetLong(position, [CupField.Place]), Util.GetLong(position, [Stat.CupPoints]));
        OnTournamentDataUpdate.Raise(current);
    }

    void TurnTo(TournamentBase? tournament)
    {
        if (currentTournament != tournament) Opponent = null;
        currentTournament = tournament;
        OnTournamentStateUpdate.Raise(tournament);
        if (tournament is null) return;
        LocalPushNotificationHandler.instance.CheckAndUpdateTournamentLocalNotifications(
            tournament.timeStart, tournament.timeHeat, tournament.timeEnd);
    }

    void FollowTime()
    {
        if (currentTournament is not { } current) return;
        if (current.status == "" && current.GetTimeTillStart() < 0) Change(current, CupField.Active, "TRNM_STARTED");
        else if (current.status == CupField.Active && current.GetTimeTillEnd() < 0)
            Change(current, CupField.Over, "TRNM_ENDED");
        else if (current.status == CupField.Over && IsNextInSight(current)) FetchLatestTournamentData();
    }

    /// <summary>For a while everybody still talks about the last one.</summary>
    bool IsNextInSight(TournamentBase last) =>
        User.instance.Now() > last.timeEnd + Items.instance.GetGameConfig("TRNMSLD", 0) && User.instance.Now() > _asked + Patience;

    void Change(TournamentBase tournament, string status, string text)
    {
        tournament.status = status;
        OnTournamentStatusUpdate.Raise(tournament);
        LocalPushNotificationHandler.Say(Items.instance.GetLanguage(text + "_TITLE", ""),
            Items.instance.GetLanguage(text, ""), "icon_trophy", tournament.backgroundColor);
        if (status == CupField.Over) FetchLatestTournamentData(callback: CheckTournamentRewards);
    }
}
