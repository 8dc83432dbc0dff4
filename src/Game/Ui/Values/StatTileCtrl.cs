namespace Game;

/// <summary>One figure of many, with its picture.</summary>
public sealed class StatTileCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Value, Caption;

    public void Show(string picture, string value, string caption) =>
        (Picture.Sprite, Value.Text, Caption.Text) = (Sprite.Named(picture), value, caption);
}
