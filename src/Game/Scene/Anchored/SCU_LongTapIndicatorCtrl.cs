namespace Game;

/// <summary>A ring round the finger that holds on the ground: what it puts there, and how much of it is left.</summary>
public sealed class SCU_LongTapIndicatorCtrl : Component<Box>
{
    bool _isShown;

    [Part] public Image ProgressBar, Image;
    [Part] public ImageItemCtrl ImageItem;
    [Part] public Label Text;

    public bool IsShown() => _isShown;

    public void Show()
    {
        if (_isShown) return;
        Node.Visible = _isShown = true;
        Node.Get<Animator>()!.Trigger("show");
    }

    /// <summary>It fades: after a short tap, too, the player sees how many are left.</summary>
    public void Hide()
    {
        if (!_isShown) return;
        _isShown = false;
        Node.Get<Animator>()!.Trigger("hide");
    }

    /// <summary>Something has been put there.</summary>
    public void Focus() => Node.Get<Animator>()!.Trigger("focus");

    public void Reset()
    {
        SetProgress(0);
        SetSprite(null);
        SetImageItemUrl(null);
        SetText("");
        SetDisabledState(false);
    }

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgress(float progress) => ProgressBar.Filled = Math.Clamp(progress, 0, 1);

    public void SetSprite(string? name) => Image.Sprite = name is null ? null : Sprite.Named(name);

    public void SetImageItemUrl(string? url) => ImageItem.SetUrl(url);

    public void SetText(string text) => Text.Text = text;

    /// <summary>None are left.</summary>
    public void SetDisabledState(bool disabled) => ImageItem.RawImage.Effect = disabled ? Effect.Grey : Effect.None;

    /// <summary>To the finger.</summary>
    public void RePosition() => Node.Offset = App.Screen.ToUnits(App.Pointer.Position);
}
