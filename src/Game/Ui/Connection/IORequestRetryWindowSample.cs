/*
 * Opens the retry window if there is none yet, then reports a repeated request to it. The request
 * needs an ApiPath, because ShowMessage ignores requests without one.
 */
namespace Game;

sealed class IORequestRetryWindowSample : Sample
{
    public override void Open(UIController hub)
    {
        if (IORequestRetryWindowCtrl.instance is null) hub.ShowIORequestRetryWindow();
        IORequestRetryWindowCtrl.instance?.ShowMessage(new() { ApiPath = "user/get", autoReconnectCount = 2 });
    }
}
