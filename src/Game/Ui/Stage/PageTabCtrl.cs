namespace Game;

/// <summary>Looks out from behind the panel at the left: another page of the same building.</summary>
public sealed class PageTabCtrl : Component<Box>
{
    [Part] public Image Picture;

    Action? _open;

    /// <param name="picture">That of its button in the hood.</param>
    /// <param name="open">Null for the page that is open.</param>
    public void Show(string picture, Action? open)
    {
        _open = open;
        Picture.Sprite = Sprite.Named(picture);
        Node.Style = open is null ? Styles.PageTabOn : Styles.PageTab;
    }

    protected override void OnCreate() => Node.Click += () => _open?.Invoke();
}
