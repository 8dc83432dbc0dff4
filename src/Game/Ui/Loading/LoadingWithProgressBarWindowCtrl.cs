/*
 * Shows a character with a message, and a progress bar on demand. SetOptions registers the window
 * as the shared instance and fills it; callers then reach it through that instance to report
 * progress.
 */
namespace Game;

/// <summary>A character asks the player to wait a moment. Can show a progress bar.</summary>
public sealed class LoadingWithProgressBarWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label Message, ProgressBarPercentage;
    [Part] public ProgressBarCtrl ProgressBar;
    [Part] public Box ProgressBarContainer;
    [Part] public PosterCtrl Picture;

    public static LoadingWithProgressBarWindowCtrl? instance => Single<LoadingWithProgressBarWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<LoadingWithProgressBarWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not LoadingWindowOptions own) return;
        Message.Text = own.message;
        Picture.Poster = CharacterPosters.Of(own.character, own.characterPose);
        // The bar stays hidden until the first call of UpdateLoadingProgress, so a wait of unknown
        // length shows only the message.
        ProgressBarContainer.Active = false;
    }

    /// <param name="status">Description of the current step.</param>
    public void UpdateLoadingProgress(float progress, bool showProgressPercentage, string status = "")
    {
        ProgressBarContainer.Active = true;
        ProgressBar.progress = progress;
        ProgressBarPercentage.Active = showProgressPercentage || status != "";
        // The cast cuts off decimals, so 0.999 gives "99%". Trim removes the space that remains if
        // the status or the percentage is missing.
        ProgressBarPercentage.Text = $"{status} {(showProgressPercentage ? $"{(int)(progress * 100)}%" : "")}".Trim();
    }

    protected override void OnClosing() => GetOptions<LoadingWindowOptions>()?.onCancel?.Invoke();
}
