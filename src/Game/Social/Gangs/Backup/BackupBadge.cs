namespace Game;

/// <summary>Shows on a tab how many members of the gang are waiting for backup.</summary>
sealed class BackupBadge(TabsWidgetCtrl tabs, int tab) : Component<Box>
{
    /// <summary>Null if no member is waiting.</summary>
    public static string? Text => User.instance.atomic.clanGiftRequestCount is > 0 and var count ? $"{count}" : null;

    protected override void OnCreate() => User.instance.OnAtomicUpdate += Show;

    void Show() => tabs.UpdateTabBadge(tab, Text);
}
