/*
 * Previews the waiting window, either live through the controller or as a filled instance with
 * fixed progress.
 */
namespace Game;

sealed class LoadingWithProgressBarWindowSample : Sample<LoadingWithProgressBarWindowCtrl>
{
    public override void Open(UIController hub)
    {
        hub.ShowLoadingWindowWithProgressBar("Loading", "Please wait while we process your attack data...");
        // Has to follow the call above, because the window registers its instance in SetOptions.
        LoadingWithProgressBarWindowCtrl.instance?.UpdateLoadingProgress(0.62f, showProgressPercentage: true);
    }

    protected override void Fill(LoadingWithProgressBarWindowCtrl made, bool isLong)
    {
        made.SetOptions(new LoadingWindowOptions { title = "LOADING", message = "Please wait while we process your attack data..." });
        // Gives "Finalizing Verification 100%" for the long variant and "62%" otherwise.
        made.UpdateLoadingProgress(isLong ? 1 : 0.62f, showProgressPercentage: true, isLong ? "Finalizing Verification" : "");
    }
}
