namespace Game;

public sealed partial class UIController
{
    /// <summary>Number of seconds for which news can wait before they are outdated.</summary>
    const double NewsTimeout = 20;

    /// <summary>
    /// Number of seconds for which the player must be idle at home before news that wait for this. Rewards and prizes come earlier.
    /// </summary>
    const double IdleTime = 1;

    readonly List<SlideInPanelOptions> _waitingNews = []; // until no window covers the scene
    int _pendingNews;

    /// <summary>
    /// True while a panel with news is visible, while one is waiting for which others
    /// wait, or while <see cref="Leading"/> runs. Rewards and other messages wait until then.
    /// </summary>
    public bool IsShowingNews => _pendingNews > 0 || App.Screen.Down<SlideInPanelCtrl>() is not null || Leading is { IsRunning: true };

    /// <summary>
    /// Routine that leads the player to something in the hood. Other messages
    /// wait until it has ended, because they would cover the tutorial hand.
    /// </summary>
    public Routine? Leading { private get; set; }

    /// <summary>
    /// Shows news in a panel. The panel waits until no window covers the scene and no
    /// fight is in progress, unless it is urgent (<see cref="ClosableWindowOptions.insertAsNext"/>).
    /// </summary>
    public void ShowSlideInPanel(SlideInPanelOptions options)
    {
        if (Main.instance is not { } main) return;
        if (options.isAwaited) _pendingNews++;
        _waitingNews.Add(options);
        main.After(options.showDelay, () => main.Run(Announce(options)));
    }

    /// <summary>Removes the news with this id that are visible or waiting, because their reason is gone.</summary>
    public void WithdrawNews(string windowId)
    {
        _waitingNews.RemoveAll(options => options.windowId == windowId);
        SystemOverlayManager.instance?.RemoveCache(windowId);
        SystemOverlayManager.instance?.CloseWindows(windowId);
    }

    /// <summary>
    /// Called when a window covers the scene: the news that are queued behind the visible panel wait until the window has closed.
    /// </summary>
    internal void PostponeNews()
    {
        foreach (var options in SystemOverlayManager.instance?.TakeWaiting<SlideInPanelOptions>() ?? []) ShowSlideInPanel(options);
    }

    /// <summary>True if the player sees the scene and is not in a fight.</summary>
    internal static bool CanSeeRewards => SceneVisibility.IsUncovered && !IsFighting;

    /// <summary>
    /// True while the player sees the messages after returning to the hood, or the page about a
    /// finished building. They come before other news, because they would disturb the player later.
    /// </summary>
    bool IsWelcoming => IsCelebrating || PlayModeOverlayWindowCtrl.instance is { IsShowingPopups: true };

    static bool IsFighting => SceneController.instance?.sceneMode == SceneModes.Attack;

    IEnumerator<Wait> Announce(SlideInPanelOptions options)
    {
        (options.hasMask, options.soundEffect, options.singleton) = (false, false, "SlideInPanel"); // the panel has its own sound
        options.siblingIndex = 0; // below any question that opens meanwhile
        var clock = App.Current.Clock;
        double since = clock.RealTime;
        for (double idleSince = since; options.waitsForHome && clock.RealTime - idleSince < IdleTime;)
        {
            yield return Wait.Seconds(0.2f);
            if (!PlayModeOverlayWindowCtrl.CanShowSystemDialog) idleSince = clock.RealTime;
        }
        if (!options.insertAsNext)
            while (!SceneVisibility.CanShowNews || IsFighting || options.waitsForOthers && IsWelcoming)
                yield return Wait.Frame; // a longer interval would mix up the order of the news
        bool isWanted = _waitingNews.Remove(options);
        if (isWanted && (options.neverExpires || options.waitsForHome || options.insertAsNext || clock.RealTime - since < NewsTimeout))
            Show<SystemOverlayManager>(Templates.SlideInPanel, options);
        if (options.isAwaited) _pendingNews--;
    }

    /// <summary>Announces maintenance of the server, ahead of all other news.</summary>
    public void ShowSideInPanelMaintenance() => ShowSlideInPanel(new()
    {
        insertAsNext = true,
        prefab = Templates.SlideInPanelItemMaintenance,
        options = new SlideInPanelItemMaintenanceOptions { hideInterval = 10, keepsFullTime = true },
    });
}
