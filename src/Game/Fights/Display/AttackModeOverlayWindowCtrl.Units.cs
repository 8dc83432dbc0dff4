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

    [Part] public Box ButtonSetUnits;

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
