namespace Game;

/// <summary>A strip with a short message that hangs from the top of the screen while there is something to say.</summary>
public sealed class BannerCtrl : Component<Box>
{
    const float Height = 60, Seconds = 0.3f;

    [Part] public Label Message;
    [Part] public SpinnerCtrl Spinner;

    Tween? _moving;

    public bool IsShown { get; private set; }

    public void Show()
    {
        if (IsShown) return;
        IsShown = true;
        if (!Node.Active) Node.Offset = new(0, Height);
        Node.Active = true;
        Move(0, Ease.BackOut);
    }

    public void Hide()
    {
        if (!IsShown) return;
        IsShown = false;
        Move(Height, Ease.BackIn).Then(() => Node.Active = false);
    }

    Tween Move(float height, Ease ease)
    {
        _moving?.Cancel();
        return _moving = Tween(Node.Offset.Y, height, Seconds, y => Node.Offset = new(0, y), ease).InRealTime();
    }
}
