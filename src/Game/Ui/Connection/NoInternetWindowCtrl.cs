namespace Game;

/// <summary>Covers everything while the way to the server is cut. It is there from the start and mostly hidden.</summary>
public sealed class NoInternetWindowCtrl : ClosableWindowCtrl
{
    [Part] public Box contentScreen;
    [Part] public Button wifiSettingsButton;

    /// <summary>Told once a second while there is no connection.</summary>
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
