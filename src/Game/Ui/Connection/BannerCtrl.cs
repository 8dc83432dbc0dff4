namespace Game;

/// <summary>
/// A strip with a short message below the player's resources. If several banners are visible, they are arranged below each other.
/// </summary>
public sealed class BannerCtrl : Component<Box>
{
    const float Height = 40, Seconds = 0.3f, RowHeight = 56;

    [Part] public Label Message;
    [Part] public SpinnerCtrl Spinner;

    Tween? _moving;
    float _top;
    int _row;

    public bool IsShown { get; private set; }

    public void Show()
    {
        if (IsShown) return;
        TakeFreeRow();
        IsShown = true;
        if (!Node.Active) Place(Height);
        Node.Active = true;
        Move(0, Ease.BackOut);
    }

    public void Hide()
    {
        if (!IsShown) return;
        IsShown = false;
        Move(Height, Ease.BackIn).Then(() => Node.Active = false);
    }

    protected override void OnCreate() => _top = Node.Margin.Top;

    void TakeFreeRow()
    {
        var others = App.Screen.All<BannerCtrl>().FindAll(static other => other.IsShown);
        _row = 0;
        while (others.Exists(other => other._row == _row)) _row++;
        Node.Margin = Node.Margin with { Top = _top + _row * RowHeight };
    }

    Tween Move(float height, Ease ease)
    {
        _moving?.Cancel();
        return _moving = Tween(Node.Offset.Y, height, Seconds, Place, ease).InRealTime();
    }

    /// <summary>Moves the banner to this height above its final position. It becomes more transparent with the distance.</summary>
    void Place(float height) => (Node.Offset, Node.Alpha) = (new(0, height), Math.Clamp(1 - height / Height, 0, 1));
}
