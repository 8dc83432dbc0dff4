namespace Game;

/// <summary>A value with an icon and a caption.</summary>
public sealed class StatTileCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Value, Caption;

    public void Show(string picture, string value, string caption) =>
        (Picture.Sprite, Value.Text, Caption.Text) = (Sprite.Named(picture), value, caption);
}
