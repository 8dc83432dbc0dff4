namespace Game;

public sealed class LoadingWindowOptions : ClosableWindowOptions
{
    public string message = "";
    public Character character = Character.UncleVin;
    public CharacterPose characterPose;

    /// <summary>The player does not want to wait.</summary>
    public Action? onCancel;
}

/// <summary>Counts the files that are loaded before the game can go on.</summary>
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

    /// <summary>Of a file.</summary>
    public void SetDownloadProgress(float progress) => ProgressBar.AnimateProgress(progress, 0.5f);

    public void OnClickSkipButton()
    {
        GetOptions<LoadingWindowOptions>()?.onCancel?.Invoke();
        Close();
    }
}
