namespace Game;

/// <summary>What lies over the player's own hood. It follows all that he has.</summary>
public sealed class PlayModeOverlayWindowCtrl : ClosableWindowCtrl
{
    [Part] public TopBarCtrl TopBar;

    /// <summary>What is collected flies here.</summary>
    public Image CashIcon => TopBar.Money.Cash.Picture;

    /// <inheritdoc cref="CashIcon"/>
    public Image ProductIcon => TopBar.Money.Product.Picture;

    public static PlayModeOverlayWindowCtrl? instance => Single<PlayModeOverlayWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<PlayModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
        RenderUserStats();
        LocalPushNotificationHandler.instance.CheckAndRemoveExpiredLocalNotifications();
    }

    public void RenderUserStats(bool animate = true) => TopBar.Show(User.instance, animate);

    protected override void OnCreate()
    {
        base.OnCreate();
        User.instance.OnStatsUpdate += Follow;
        User.instance.OnInfoUpdate += Follow;
        TopBar.MenuButton.Click += static () => UIController.instance?.ShowMetroButtonsWindow();
    }

    void Follow() => RenderUserStats();
}
