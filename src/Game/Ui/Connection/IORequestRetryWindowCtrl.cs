namespace Game;

/// <summary>Says that the game tries to reach the server again. It is there from the start and mostly hidden.</summary>
public sealed class IORequestRetryWindowCtrl : ClosableWindowCtrl
{
    [Part] public BannerCtrl Banner;

    public static IORequestRetryWindowCtrl? instance => Single<IORequestRetryWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<IORequestRetryWindowCtrl>.It = this;
        base.SetOptions(options);
    }

    /// <summary>Before each repetition of a call. Files that are loaded again are nobody's business.</summary>
    public void ShowMessage(IORequestOptions options)
    {
        const int Patience = 4;
        if (options.ApiPath is null) return;
        Banner.Message.Text = !options.waitTillSuccess ? $"Auto Reconnect... {options.autoReconnectCount}/{IO.MAX_AUTO_RETRY}"
            : options.autoReconnectCount < Patience ? "Auto Reconnecting... hold on..."
            : "Auto Reconnecting... please check your network connectivity!";
        Banner.Show();
    }

    /// <summary>A call has come through, or will not be repeated any more.</summary>
    public void HideIfShown(IOResponse ioResponse)
    {
        if (ioResponse.orgOptions?.ApiPath is not null) Banner.Hide();
    }
}
