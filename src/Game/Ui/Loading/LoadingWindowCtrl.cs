namespace Game;

public sealed class LoadingWindowOptions : ClosableWindowOptions
{
    public string message = "";
    public Character character = Character.UncleVin;
    public CharacterPose characterPose;

    /// <summary>
    /// Called when the player skips the downloads. <see cref="LoadingWithProgressBarWindowCtrl"/> calls it whenever it closes.
    /// </summary>
    public Action? onCancel;
}

/// <summary>Shows the progress of the downloads that the game needs before it can continue.</summary>
public sealed class LoadingWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label ProgressCount;
    [Part] public ProgressBarCtrl ProgressBar;

    public static LoadingWindowCtrl? instance => Single<LoadingWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<LoadingWindowCtrl>.It = this;
        base.SetOptions(options);
    }

    public void UpdateStatus(int completed, int total) => ProgressCount.Text = $"{completed}/{total}";

    /// <summary>Sets the progress of the current file, from 0 to 1.</summary>
    public void SetDownloadProgress(float progress) => ProgressBar.AnimateProgress(progress, 0.5f);

    public void OnClickSkipButton()
    {
        GetOptions<LoadingWindowOptions>()?.onCancel?.Invoke();
        Close();
    }
}
