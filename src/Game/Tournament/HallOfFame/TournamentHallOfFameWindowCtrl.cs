namespace Game;

public sealed class TournamentHallOfFameWindowOptions : ClosableWindowOptions
{
    /// <summary>Number of the latest tournament that has ended.</summary>
    public required long newest;

    /// <summary>Loads the tournament with this number and passes it to the callback.</summary>
    public required Action<long, Action<PastTournament>> ask;
}

/// <summary>Shows the results of past tournaments, one at a time. The top three stand on a podium, all others are in a list.</summary>
public sealed class TournamentHallOfFameWindowCtrl : RoomWindowCtrl
{
    readonly Dictionary<long, PastTournament> _known = [];
    long _newest, _shown;

    [Part] public PodiumCtrl Podium;
    [Part] public Button ButtonPrevious, ButtonNext;
    [Part] public ImageItemCtrl TournamentIcon;
    [Part] public Label TournamentID, TournamentDate;
    [Part] public NumberTweenCtrl Prize;
    [Part] public TournamentLeaderboardCtrl Ranks;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is TournamentHallOfFameWindowOptions own) Turn(_newest = Math.Max(1, own.newest));
    }

    /// <param name="animate">If true, the podium is animated and the prize counts up.</param>
    public void Show(PastTournament past, bool animate = true)
    {
        _shown = past.Number;
        (TournamentID.Text, TournamentDate.Text) = ($"{past.Name.ToUpperInvariant()} #{past.Number}",
            past.IsUnknown ? "" : $"{DateTimeOffset.FromUnixTimeSeconds(past.EndedAt):d-M-yyyy} ({Util.TimeAgo(past.EndedAt)})");
        if (past.Picture is { } trophy) TournamentIcon.SetUrl(trophy);
        else TournamentIcon.RawImage.Sprite = Sprite.Named("icon_trophy");
        if (animate) Prize.AnimateValue(past.Pool);
        else Prize.SetAtOnce(past.Pool);
        ShowWinners(past.Winners, animate);
        (ButtonPrevious.Interactable, ButtonNext.Interactable) = (past.Number > 1, past.Number < _newest);
        (ButtonPrevious.Visible, ButtonNext.Visible) = (ButtonPrevious.Interactable, ButtonNext.Interactable);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Ranks.CellWidth = 84; // leaves more space for the names
        ButtonPrevious.Click += () => Turn(_shown - 1);
        ButtonNext.Click += () => Turn(_shown + 1);
    }

    void Turn(long number)
    {
        if (_known.TryGetValue(number, out var past))
        {
            Show(past);
            return;
        }
        (ButtonPrevious.Interactable, ButtonNext.Interactable) = (false, false);
        Ranks.Show([], null, "Loading... Please Wait!");
        GetOptions<TournamentHallOfFameWindowOptions>()?.ask(number, answer =>
        {
            if (!answer.IsUnknown) _known[number] = answer;
            if (!IsGone) Show(answer);
        });
    }

    void ShowWinners(IReadOnlyList<Winner> winners, bool animate)
    {
        Podium.Show([.. winners.Take(PodiumCtrl.Places).Select(static winner =>
            new Champion(winner.User, winner.Rank, winner.Points, winner.Wins, winner.Cash, winner.Diamonds))], "icon_trophy", animate);
        Ranks.Show([.. winners.Skip(PodiumCtrl.Places)], winners.FirstOrDefault(static winner => winner.User == User.instance),
            winners.Count == 0 ? "Hall of Fame not available for this Tournament!" : "");
        Ranks.List.JumpTo(0, seconds: 0); // the list may still be scrolled
    }
}
