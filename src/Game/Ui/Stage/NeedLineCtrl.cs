namespace Game;

/// <summary>Something that must be there first: ticked, or in red what is missing.</summary>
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
