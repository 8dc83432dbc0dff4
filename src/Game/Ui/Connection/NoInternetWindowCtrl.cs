namespace Game;

/// <summary>Covers the screen while there is no internet connection. The window is always open, but hidden most of the time.</summary>
public sealed class NoInternetWindowCtrl : ClosableWindowCtrl
{
    [Part] public Box contentScreen;
    [Part] public Button wifiSettingsButton;

    /// <summary>Raised once per second while there is no connection.</summary>
    public Signal OnInternetDisconnected = new(once: true);

    public static NoInternetWindowCtrl? instance => Single<NoInternetWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<NoInternetWindowCtrl>.It = this;
        base.SetOptions(options);
        SoundController.instance.Play("TIME_WRAP_START");
        Run(Watch());
    }

    public void OnTapWifiSettings() => DeviceSettingsManager.OpenNetworkSettings();

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            bool isCut = Reachability.Now == Reachability.None;
            contentScreen.Active = isCut;
            if (isCut) OnInternetDisconnected.Raise();
            yield return Wait.Seconds(1);
        }
    }
}
