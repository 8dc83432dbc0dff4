namespace Game;

public sealed class LeaguesWindowOptions : ClosableWindowOptions
{
    /// <summary>Sorted, with the highest first.</summary>
    public required IReadOnlyList<League> leagues;

    /// <summary>Returns the total cash prize of the current tournament.</summary>
    public Func<long> pool = static () => 0;

    /// <summary>Returns a text with the remaining time of the tournament, and true if points count double.</summary>
    public Func<(string Time, bool IsHot)> clock = static () => ("", false);
}

/// <summary>Shows the leagues as a pyramid, with the number of players in each league and the player's own position.</summary>
public sealed class TournamentInfoWindowCtrl : RoomWindowCtrl
{
    Func<(string Time, bool IsHot)> _clock = null!;
    Func<long> _pool = null!;

    [Part] public NumberTweenCtrl PlayerCount, DivisionCount, Prize;
    [Part] public Label TimerLabel;
    [Part] public Box List, HeatModeFire;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not LeaguesWindowOptions own) return;
        Show(own);
        Main.instance!.OnTimerTick += OnTimerTick;
    }

    public void Show(LeaguesWindowOptions told, bool animate = true)
    {
        const float First = 0.35f, Next = 0.09f, Top = 0.56f, Foot = 0.92f;
        (_clock, _pool) = (told.clock, told.pool);
        ShowTime();
        Tell(Prize, _pool(), animate);
        Tell(PlayerCount, told.leagues.Sum(static league => league.Players), animate);
        Tell(DivisionCount, told.leagues.Sum(static league => league.Divisions), animate);
        List.DestroyChildren();
        int last = Math.Max(1, told.leagues.Count - 1);
        for (int i = 0; i < told.leagues.Count; i++) // the lowest level appears first
            Templates.TournamentInfoItem.Create(List).Show(told.leagues[i],
                Top + (Foot - Top) * i / last, animate ? First + Next * (last - i) : -1);
    }

    public void OnClickButtonNext()
    {
        if (GetOptions<LeaguesWindowOptions>() is { } told) UIController.ShowBenefits(told);
        Close();
    }

    void OnTimerTick()
    {
        ShowTime();
        Prize.AnimateValue(_pool());
        TournamentManager.instance.KeepUpToDate();
    }

    void ShowTime() => (TimerLabel.Text, HeatModeFire.Active) = _clock();

    static void Tell(NumberTweenCtrl number, long value, bool animate)
    {
        if (animate) number.AnimateValue(value, 1.2f);
        else number.SetAtOnce(value);
    }
}
