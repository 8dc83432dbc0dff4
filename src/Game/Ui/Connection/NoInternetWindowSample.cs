/*
 * Opens the offline window with the connection reported as lost, so that there is something to
 * see.
 */
namespace Game;

sealed class NoInternetWindowSample : Sample<NoInternetWindowCtrl>
{
    public override void Open(UIController hub)
    {
        Launch.instance.Reachability = Reachability.None;
        if (NoInternetWindowCtrl.instance is null) hub.ShowInternetReachabilityWindow();
    }

    /// <summary>
    /// Shows the content directly instead of relying on the check in Watch.
    /// </summary>
    protected override void Fill(NoInternetWindowCtrl made, bool isLong) => made.contentScreen.Active = true;
}
