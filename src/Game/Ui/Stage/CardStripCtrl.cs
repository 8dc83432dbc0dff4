namespace Game;

/// <summary>Along the foot of a stage: what else there is. It scrolls when there is more than the screen is wide.</summary>
public sealed class CardStripCtrl : Component<Box>
{
    [Part] public Scroll View;

    /// <summary>Where the cards go.</summary>
    [Part] public Box Cards;

    [Part] public Label Title, Empty;

    public string Text { set => (Title.Text, Title.Active) = (value, value != ""); }

    /// <summary>Takes all cards off, to put others there.</summary>
    /// <param name="hint">Said as long as there are none.</param>
    public void Clear(string hint = "")
    {
        Cards.DestroyChildren();
        View.ScrollTo(0, 0);
        (Empty.Text, Empty.Active) = (hint, hint != "");
    }

    /// <summary>Scrolls as far as it takes to see the card that is chosen.</summary>
    public void Reveal(Box card) => View.Reveal(card);

    protected override void OnCreate() => Title.Active = Title.Text != "";
}
