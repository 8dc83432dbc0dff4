namespace Game;

/// <summary>A row of cards, which appear one after the other. The selected one has a golden frame.</summary>
public abstract class MapListCtrl : WidgetItemCtrl
{
    /// <summary>Seconds between two cards that appear.</summary>
    protected const float Gap = 0.06f;

    bool _isFilled;

    [Part] public Scroll View;
    [Part] public Box Cards;

    /// <summary>Replaces all cards.</summary>
    /// <param name="fill">Called for each card with its entry.</param>
    protected void ShowCards<TCard, T>(Template<TCard> template, IReadOnlyList<T> all, Action<TCard, T> fill) where TCard : MapCardCtrl
    {
        Clear();
        for (int i = 0; i < all.Count; i++)
        {
            var card = template.Create(Cards);
            fill(card, all[i]);
            card.ShowSelected(i == 0);
            card.Node.Click += () => Select(card);
            card.Node.Alpha = 0;
            After(Gap * i, () => card.Node.Attach(new Animator { Motion = Motions.Card }).Trigger("show"));
        }
        if (_isFilled && all.Count > 0) UiSounds.Play("woosh_quick"); // the first cards appear with the window or its tab
        _isFilled = true;
    }

    protected void Clear()
    {
        Cards.DestroyChildren();
        View.ScrollTo(0, 0);
    }

    protected void Select(MapCardCtrl chosen)
    {
        View.Reveal(chosen.Node);
        foreach (var card in Cards.Children) card.Get<MapCardCtrl>()?.ShowSelected(card == chosen.Node);
    }
}
