namespace Game;

/// <summary>Shows the state of the live connection to the game server while it is interrupted.</summary>
public sealed class SocketReachabilityWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds without a connection before the player is told.</summary>
    const double Grace = 5;

    [Part] public BannerCtrl Banner;

    string _lastConnectionStatus = "connected";
    double _lastConnected;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _lastConnected = App.Clock.Time;
        SocketController.instance.OnConnectionStatusUpdate += OnConnectionStatusUpdate;
        Run(Watch());
    }

    void OnConnectionStatusUpdate(string status) => _lastConnectionStatus = status;

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            bool isConnected = SocketController.instance.IsConnected();
            // After the connection is lost, the last status stays "connected" until the first attempt to reconnect.
            ShowStatus(isConnected ? "connected" : _lastConnectionStatus == "connected" ? "connecting" : _lastConnectionStatus);
            if (isConnected) _lastConnected = App.Clock.Time;
            yield return Wait.Seconds(1);
        }
    }

    void ShowStatus(string status)
    {
        (Banner.Message.Text, Banner.Node.Style) = status switch
        {
            "connecting" or "getting_host" => ("Re-connecting to game server...", Styles.Banner),
            "disconnected" => ("Connection to game server interrupted", Styles.BadBanner),
            "connected" => ("Connected to game server", Styles.GoodBanner),
            _ => (status, Styles.Banner),
        };
        if (status == "connected") Banner.Hide();
        else if (App.Clock.Time - _lastConnected > Grace) Banner.Show();
    }
}
