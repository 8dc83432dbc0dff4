namespace Game;

/// <summary>Ring around the finger during a long tap. Shows what the long tap places on the ground, and how many are left.</summary>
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

    /// <summary>Fades out, so that the player can still read the remaining number after a short tap.</summary>
    public void Hide()
    {
        if (!_isShown) return;
        _isShown = false;
        Node.Get<Animator>()!.Trigger("hide");
    }

    /// <summary>Plays the animation for an object that was just placed.</summary>
    public void Focus() => Node.Get<Animator>()!.Trigger("focus");

    public void Reset()
    {
        SetProgress(0);
        SetSprite(null);
        SetImageItemUrl(null);
        SetText("");
        SetDisabledState(false);
    }

    /// <param name="progress">Progress of the long tap from 0 to 1.</param>
    public void SetProgress(float progress) => ProgressBar.Filled = Math.Clamp(progress, 0, 1);

    public void SetSprite(string? name) => Image.Sprite = name is null ? null : Sprite.Named(name);

    public void SetImageItemUrl(string? url) => ImageItem.SetUrl(url);

    public void SetText(string text) => Text.Text = text;

    /// <summary>Shows the picture in grey if none are left.</summary>
    public void SetDisabledState(bool disabled) => ImageItem.RawImage.Effect = disabled ? Effect.Grey : Effect.None;

    /// <summary>Moves the ring to the position of the pointer.</summary>
    public void RePosition() => Node.Offset = App.Screen.ToUnits(App.Pointer.Position);
}
