namespace Game;

/// <summary>A requirement: with a tick if it is met, otherwise in red.</summary>
public sealed class NeedLineCtrl : DataListItemCtrl
{
    [Part] public Image Mark;
    [Part] public Label Text;

    public void Show(string need, bool isMet)
    {
        Text.Text = need;
        Text.Style = isMet ? Styles.NeedMet : Styles.NeedOpen;
        Mark.Sprite = Sprite.Named(isMet ? "check-bold" : "lock-fill");
        Mark.Tint = Text.Color;
    }
}
