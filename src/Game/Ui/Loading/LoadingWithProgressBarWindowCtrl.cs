namespace Game;

/// <summary>Somebody asks the player to wait for a moment.</summary>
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
        ProgressBarContainer.Active = false;
    }

    public void UpdateLoadingProgress(float progress, bool showProgressPercentage)
    {
        ProgressBarContainer.Active = true;
        ProgressBar.progress = progress;
        ProgressBarPercentage.Active = showProgressPercentage;
        if (showProgressPercentage) ProgressBarPercentage.Text = $"{(int)(progress * 100)}%";
    }

    protected override void OnClosing() => GetOptions<LoadingWindowOptions>()?.onCancel?.Invoke();
}
