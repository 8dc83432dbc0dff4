namespace Game;

/// <summary>Along the foot of a stage: what else there is. It scrolls when there is more than the screen is wide.</summary>
public sealed class CardStripCtrl : Component<Box>
{
    /// <summary>Units before the first card and behind the last one.</summary>
    const float Edge = 19;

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

    /// <summary>Scrolls as far as it takes to see the card that is chosen, and that there are others beside it.</summary>
    public void Reveal(Box card) => View.Reveal(card, Edge);

    /// <summary>No wider than its cards, as long as they all fit: a long empty shelf looks poor.</summary>
    public void Shrink()
    {
        const float Gap = 11;
        float width = 2 * Edge - Gap;
        foreach (var card in Cards.Children) if (card is Box box) width += box.Width + Gap;
        if (width < App.Screen.Size.X) (Node.Anchor, Node.Width) = (Anchor.BottomLeft, width);
    }

    protected override void OnCreate() => Title.Active = Title.Text != "";
}
