namespace Game;

public sealed class TournamentWindowOptions : ClosableWindowOptions
{
    public required TournamentBase tournament;
    public required TabsWidgetOptions pages;
}

/// <summary>
/// Shows everything about the current tournament. When another tournament becomes the current one, a new window replaces this one.
/// </summary>
public sealed class TournamentWindowCtrl : RoomWindowCtrl
{
    const int Rewards = 2;

    TournamentBase? _tournament;
    long _waiting; // number of unclaimed prizes in the list

    [Part] public TournamentProfilePanelCtrl Head;
    [Part] public TabsWidgetCtrl Tabs;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not TournamentWindowOptions own) return;
        (_tournament, _waiting) = (own.tournament, User.instance.atomic.tournamentRewardsCount);
        Tabs.OnTabRendered = page => Head.Mark(own.pages.buttons[page].buttonId);
        Tabs.SetOptions(own.pages);
        Main.instance!.OnTimerTick += OnTimerTick;
        TournamentManager.instance.OnTournamentDataUpdate += OnDataUpdate;
        TournamentManager.instance.OnTournamentStateUpdate += Turn;
        User.instance.OnAtomicUpdate += CountRewards;
        Head.PageWanted += Tabs.SelectButton;
        ShowHead();
        CountRewards();
        TournamentManager.instance.FetchLatestTournamentData();
        UiSounds.Cheer();
    }

    void OnTimerTick()
    {
        ShowHead();
        TournamentManager.instance.KeepUpToDate();
    }

    void OnDataUpdate(TournamentBase updated) => ShowHead();

    void ShowHead()
    {
        if (_tournament is { } tournament) Head.Show(TournamentHead.Of(tournament));
    }

    /// <summary>Removes a prize that the player has claimed in another window from the list.</summary>
    public void RemoveReward(string key)
    {
        if (Down<FeedListWidgetCtrl>() is not { } list) return;
        if (list.items.FirstOrDefault(item => item.key == key) is { } claimed) list.Remove(claimed);
    }

    /// <summary>Updates the number of unclaimed prizes on the tab. If the list is open, it is loaded again for new ones.</summary>
    void CountRewards()
    {
        long count = User.instance.atomic.tournamentRewardsCount;
        Tabs.UpdateTabBadge(Rewards, count > 0 ? Texts.Badge(count) : null);
        bool hasNew = count > _waiting;
        _waiting = count;
        if (hasNew && Tabs.GetSelectedIndex() == Rewards) Tabs.SelectButton(Rewards);
    }

    void Turn(TournamentBase? next)
    {
        if (next == _tournament || IsGone) return;
        if (Down<FeedPostWidgetCtrl>() is { MessageBox.Text: not "" })
        {
            After(1, () => Turn(TournamentManager.instance.currentTournament), nameof(Turn)); // the player is writing a message
            return;
        }
        _tournament = next; // prevents a second call while this window closes, because the next window requests an update
        Close();
        if (next is not null) UIController.instance?.ShowTournamentWindow();
    }
}
