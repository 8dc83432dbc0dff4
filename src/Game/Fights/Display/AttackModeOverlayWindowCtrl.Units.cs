using Catalogue;

namespace Game;

/// <summary>
/// The cards with the units at the bottom. Cards without units remain, so that no card moves while the player is tapping.
/// </summary>
public sealed partial class AttackModeOverlayWindowCtrl
{
    readonly List<AttackModeOverlayUnitItemCtrl> _cards = [];

    /// <summary>Raised when the player selects the units to deploy next.</summary>
    public Signal<AttackModeOverlayUnitItemOptions> OnUnitSelect;

    /// <summary>Scrolls horizontally if there are too many cards.</summary>
    [Part] public Scroll ScrollViewRect;

    [Part] public Row ButtonSetUnits;

    /// <summary>Shows all kinds of units in their order. Existing cards are updated and keep their places.</summary>
    public void ShowUnits(IReadOnlyList<AttackModeOverlayUnitItemOptions> units)
    {
        while (_cards.Count < units.Count)
        {
            var card = Templates.AttackModeOverlayUnitItem.Create(ButtonSetUnits);
            card.Button.Click += () => Choose(card);
            _cards.Add(card);
        }
        for (int i = 0; i < _cards.Count; i++)
        {
            _cards[i].Node.Active = i < units.Count;
            if (i < units.Count) _cards[i].SetOptions(units[i]);
        }
        FitCards(units.Count);
    }

    /// <summary>Makes the cards narrower if there are many. Players forget cards that are out of view.</summary>
    void FitCards(int count)
    {
        const float Narrowest = 58, Widest = 76;
        float screen = App.Screen.Pixels.X / App.Screen.PixelsPerUnit; // the window itself has no size before its first layout
        float room = screen - ScrollViewRect.Margin.Across - ButtonSetUnits.Pad.Across + ButtonSetUnits.Gap;
        float width = Math.Clamp(room / Math.Max(count, 1) - ButtonSetUnits.Gap, Narrowest, Widest);
        foreach (var card in _cards) card.Node.Width = width;
    }

    /// <summary>Marks a card as selected without raising <see cref="OnUnitSelect"/>.</summary>
    /// <param name="unitConf">The unit at any level; null for none.</param>
    public void SelectUnit(Items.ItemConf? unitConf, bool isClanUnit = false)
    {
        foreach (var card in _cards)
            if (card.Unit is { } unit)
                card.ShowSelected(unitConf is not null && unit.unitConf?.itemId == unitConf.itemId && unit.isClanUnit == isClanUnit);
        if (_cards.Find(static card => card.Unit is { selected: true }) is { } chosen) ScrollViewRect.Reveal(chosen.Node);
    }

    void Choose(AttackModeOverlayUnitItemCtrl card)
    {
        SelectUnit(card.Unit!.unitConf, card.Unit.isClanUnit);
        OnUnitSelect.Raise(card.Unit);
    }
}
