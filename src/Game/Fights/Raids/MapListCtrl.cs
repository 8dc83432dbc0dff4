namespace Game;

/// <summary>Cards side by side over the street. They jump up one after the other; the one to look at has a gold rim.</summary>
public abstract class MapListCtrl : WidgetItemCtrl
{
    /// <summary>Seconds between two cards that come.</summary>
    protected const float Gap = 0.06f;

    [Part] public Scroll View;
    [Part] public Box Cards;

    /// <summary>In place of those that are there.</summary>
    /// <param name="fill">Told each card and what it is for.</param>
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
        if (all.Count > 0) UiSounds.Play("woosh_quick");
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
