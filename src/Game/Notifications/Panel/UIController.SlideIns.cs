namespace Game;

public sealed partial class UIController
{
    /// <summary>Seconds that news can wait. Then they are none any more.</summary>
    const double Fresh = 20;

    int _awaited;

    /// <summary>The player is being told something, or soon will be, whatever comes between: rewards wait until he has read it.</summary>
    public bool IsTelling => _awaited > 0 || App.Screen.Down<SlideInPanelCtrl>() is not null || Leading is { IsRunning: true };

    /// <summary>Shows him something in the hood, step by step. Whatever came between two of them would lie over the hand.</summary>
    public Routine? Leading { private get; set; }

    /// <summary>
    /// News never cover what the player reads: they wait until he sees the scene again. Only what goes ahead of everything does not.
    /// </summary>
    public void ShowSlideInPanel(SlideInPanelOptions options)
    {
        if (Main.instance is not { } main) return;
        if (options.staysNews) _awaited++;
        main.After(options.showDelay, () => main.Run(Announce(options)));
    }

    /// <summary>He sees the scene, and no fight in it.</summary>
    internal static bool HasEyesForRewards => OpenView.IsOpen && !IsFighting;

    /// <summary>A page comes first, and whatever he is told on coming home: else it would come when he has begun to do something.</summary>
    bool IsWelcoming => IsCelebrating || PlayModeOverlayWindowCtrl.instance is { IsWelcoming: true };

    /// <summary>What can wait does not cost him a fight.</summary>
    static bool IsFighting => SceneController.instance?.sceneMode == SceneModes.Attack;

    IEnumerator<Wait> Announce(SlideInPanelOptions options)
    {
        (options.hasMask, options.singleton) = (false, "SlideInPanel");
        options.siblingIndex = 0; // below a question that the player is asked meanwhile
        var clock = App.Current.Clock;
        double since = clock.RealTime;
        if (!options.insertAsNext)
            while (!OpenView.IsOpenForNews || IsFighting && (options.staysNews || options.comesLast) || options.comesLast && IsWelcoming)
                yield return Wait.Seconds(0.2f);
        if (options.staysNews || options.insertAsNext || clock.RealTime - since < Fresh)
            Show<SystemOverlayManager>(Templates.SlideInPanel, options);
        if (options.staysNews) _awaited--;
    }

    /// <summary>It cannot wait for other news.</summary>
    public void ShowSideInPanelMaintenance() => ShowSlideInPanel(new()
    {
        insertAsNext = true,
        prefab = Templates.SlideInPanelItemMaintenance,
        options = new SlideInPanelItemMaintenanceOptions { hideInterval = 10, takesItsTime = true },
    });
}
