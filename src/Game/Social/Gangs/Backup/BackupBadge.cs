namespace Game;

/// <summary>How many of the gang wait for backup stands on the tab that leads to them.</summary>
sealed class BackupBadge(TabsWidgetCtrl tabs, int tab) : Component<Box>
{
    /// <summary>Null when nobody does.</summary>
    public static string? Text => User.instance.atomic.clanGiftRequestCount is > 0 and var count ? $"{count}" : null;

    protected override void OnCreate() => User.instance.OnAtomicUpdate += Show;

    void Show() => tabs.UpdateTabBadge(tab, Text);
}
