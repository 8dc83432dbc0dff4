/*
 * Previews the download window, either live on the effects layer or as a filled instance with
 * short or long content.
 */
namespace Game;

sealed class LoadingWindowSample : Sample<LoadingWindowCtrl>
{
    public override void Open(UIController hub)
    {
        EffectsOverlayManager.instance?.ShowWindow(Templates.LoadingWindow, new LoadingWindowOptions { hasMask = false, noQueue = true });
        LoadingWindowCtrl.instance?.UpdateStatus(3, 12);
        LoadingWindowCtrl.instance?.SetDownloadProgress(0.25f);
    }

    protected override void Fill(LoadingWindowCtrl made, bool isLong)
    {
        made.SetOptions(new LoadingWindowOptions());
        // Gives "12345/12345" for the long variant and "3/12" otherwise.
        made.UpdateStatus(isLong ? 12_345 : 3, isLong ? 12_345 : 12);
    }
}
