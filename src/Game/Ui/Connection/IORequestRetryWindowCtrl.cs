namespace Game;

/// <summary>
/// Tells the player that a request to the server takes long or is being repeated. The window is always open, but hidden most of the time.
/// </summary>
public sealed class IORequestRetryWindowCtrl : ClosableWindowCtrl
{
    [Part] public BannerCtrl Banner;

    public static IORequestRetryWindowCtrl? instance => Single<IORequestRetryWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<IORequestRetryWindowCtrl>.It = this;
        base.SetOptions(options);
    }

    /// <summary>Called before a request is repeated. Downloads of files are ignored.</summary>
    public void ShowMessage(IORequestOptions options)
    {
        const int Patience = 4;
        if (options.ApiPath is null) return;
        Banner.Message.Text = !options.waitTillSuccess ? $"Auto Reconnect... {options.autoReconnectCount}/{IO.MAX_AUTO_RETRY}"
            : options.autoReconnectCount < Patience ? "Auto Reconnecting... hold on..."
            : "Auto Reconnecting... please check your network connectivity!";
        Banner.Show();
    }

    /// <summary>Called when the server has not answered a request for some seconds, although the connection seems to be open.</summary>
    public void ShowDelay()
    {
        if (!Banner.IsShown) Banner.Message.Text = "Waiting for the game server...";
        Banner.Show();
    }

    /// <summary>Called when a request has succeeded, or will not be repeated any more.</summary>
    public void HideIfShown(IOResponse ioResponse)
    {
        if (ioResponse.orgOptions?.ApiPath is not null) Banner.Hide();
    }
}
