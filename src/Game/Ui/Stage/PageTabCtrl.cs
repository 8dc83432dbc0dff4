namespace Game;

/// <summary>Tab at the left edge of a stage, which opens another page of the same building.</summary>
public sealed class PageTabCtrl : Component<Box>
{
    [Part] public Image Picture;

    Action? _open;

    /// <param name="picture">Name of the icon. Use that of the corresponding button in the hood.</param>
    /// <param name="open">Opens the page. Null if it is already open.</param>
    public void Show(string picture, Action? open)
    {
        _open = open;
        Picture.Sprite = Sprite.Named(picture);
        Node.Style = open is null ? Styles.PageTabOn : Styles.PageTab;
    }

    protected override void OnCreate() => Node.Click += () => _open?.Invoke();
}
