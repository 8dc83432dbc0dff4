namespace Game;

/// <summary>Strip of cards at the bottom of a stage. It can be scrolled if it is wider than the screen.</summary>
public sealed class CardStripCtrl : Component<Box>
{
    /// <summary>Space in units in front of the first card and after the last one.</summary>
    const float Edge = 19;

    [Part] public Scroll View;

    /// <summary>Container for the cards.</summary>
    [Part] public Box Cards;

    [Part] public Label Title, Empty;

    public string Text { set => (Title.Text, Title.Active) = (value, value != ""); }

    /// <summary>Removes all cards. Keeps the scroll position, because most of the cards usually return.</summary>
    /// <param name="hint">Text to show while there are no cards.</param>
    public void Clear(string hint = "")
    {
        Cards.DestroyChildren();
        (Empty.Text, Empty.Active) = (hint, hint != "");
    }

    /// <summary>Scrolls until the card and a part of its neighbour are visible.</summary>
    public void Reveal(Box card) => View.Reveal(card, Edge);

    /// <summary>Reduces the width of the strip to that of its cards, if they all fit on the screen.</summary>
    public void FitToCards()
    {
        const float Gap = 11;
        float width = 2 * Edge - Gap;
        foreach (var card in Cards.Children) if (card is Box box) width += box.Width + Gap;
        if (width < App.Screen.Size.X) (Node.Anchor, Node.Width) = (Anchor.BottomLeft, width);
    }

    protected override void OnCreate() => Title.Active = Title.Text != "";
}
