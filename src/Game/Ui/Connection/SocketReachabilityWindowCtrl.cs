namespace Game;

/// <summary>Says how the live connection to the game's server is doing, unless all is well.</summary>
public sealed class SocketReachabilityWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds after it has opened in which a connection may come and go unmentioned.</summary>
    const double Grace = 10;

    [Part] public BannerCtrl Banner;

    string _lastConnectionStatus = "connected";
    double _startTime;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _startTime = App.Clock.Time;
        SocketController.instance.OnConnectionStatusUpdate += OnConnectionStatusUpdate;
        Run(Watch());
    }

    void OnConnectionStatusUpdate(string status) => _lastConnectionStatus = status;

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            Tell(_lastConnectionStatus);
            yield return Wait.Seconds(1);
        }
    }

    void Tell(string status)
    {
        (Banner.Message.Text, Banner.Node.Style) = status switch
        {
            "connecting" or "getting_host" => ("Re-connecting to game server...", Styles.Banner),
            "disconnected" => ("Connection to game server interrupted", Styles.BadBanner),
            "connected" => ("Connected to game server", Styles.GoodBanner),
            _ => (status, Styles.Banner),
        };
        if (status == "connected") Banner.Hide();
        else if (App.Clock.Time - _startTime > Grace) Banner.Show();
    }
}
