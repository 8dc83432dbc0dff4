namespace Game;

public sealed class SlideInPanelItemMaintenanceOptions : SlideInPanelItemOptions;

/// <summary>Announces maintenance of the server, with a countdown in seconds. After that, the game restarts.</summary>
public sealed class SlideInPanelItemMaintenanceCtrl : SlideInPanelItemCtrl
{
    int _countDown = 10;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Count();
        if (Main.instance is { } main) main.OnTimerTick += OnTimerTick;
    }

    void OnTimerTick()
    {
        if (_countDown > 0) Count();
        else Util.ReloadApplication();
    }

    void Count() => Show("Starting Scheduled\nMaintenance", $"<b>{Texts.Time(_countDown--)}</b>");
}
