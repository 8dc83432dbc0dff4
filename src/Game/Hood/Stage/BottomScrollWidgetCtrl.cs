using System.Globalization;
using Catalogue;

namespace Game;

public class BottomScrollWidgetOptions : WidgetItemOptions
{
    /// <summary>The building that the window belongs to; null for a catalogue.</summary>
    public SceneItemBaseCtrl? parent;

    /// <summary>Key under which the device stores the last selection.</summary>
    public string? localStoreKeyLastSelectionItemId;

    /// <summary>True if the window is only created in advance, and is not visible. The selection is not stored then.</summary>
    public bool isWarmUp;
}

/// <summary>A card in the strip below a stage.</summary>
public abstract class StageCardCtrl : Component<Box>
{
    /// <summary>Item that the stage shows when the card is selected.</summary>
    public Items.ItemConf Item { get; protected set; } = null!;

    /// <summary>Badge of an item that the player has not looked at yet.</summary>
    [Part] public Label New;

    /// <summary>False if the item is locked, resources aside.</summary>
    public virtual bool IsOpen => true;

    public abstract void ShowSelected(bool isSelected);
}

/// <summary>The strip of cards below a stage. One card is always selected, and the whole window shows its item.</summary>
public abstract class BottomScrollWidgetCtrl : WidgetItemCtrl
{
    /// <summary>
    /// Seconds until the stage shows a card that was reached by dragging the strip. Cards that are only passed are not shown.
    /// </summary>
    const float DragSelectionDelay = 0.2f;

    readonly List<StageCardCtrl> _cards = [];
    Items.ItemConf? _lastItemConf;

    /// <summary>Index of the card that was last reached by scrolling; -1 before the first scrolling.</summary>
    int _passed = -1;

    [Part] public CardStripCtrl Strip;

    public StageCardCtrl? Selected { get; private set; }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Strip.View.Scrolled -= Follow;
        Strip.View.Scrolled += Follow;
    }

    /// <summary>Returns the card of an item; null if it is not in this strip.</summary>
    /// <param name="itemId">Id of any level of the item.</param>
    public StageCardCtrl? GetButtonInstance(int itemId) => _cards.Find(card => card.Item.itemId == itemId || card.Item.itemIdOrg == itemId);

    /// <summary>Selects the card of an item and scrolls to it.</summary>
    public void SelectItem(int itemId)
    {
        if (GetButtonInstance(itemId) is { } card) Select(card);
    }

    /// <summary>
    /// Replaces the cards. Selects the requested item, otherwise the last selection if it is still available, otherwise the first card.
    /// </summary>
    protected void Fill(IEnumerable<StageCardCtrl> cards, int wanted)
    {
        _cards.Clear();
        (Selected, _passed) = (null, -1);
        foreach (var card in cards)
        {
            card.Node.Click += () => Select(card);
            card.New.Active = card.Item.IsNew && !Items.instance.IsItemOwned(card.Item.itemId);
            card.ShowSelected(false);
            _cards.Add(card);
        }
        if (_cards.Count == 0) return;
        var first = GetButtonInstance(wanted) ?? (GetButtonInstance(LastSelection) is { IsOpen: true } last ? last : _cards[0]);
        Select(first, isSilent: true);
    }

    /// <summary>Called when a card has been selected, by a click or by dragging the strip.</summary>
    protected virtual void OnChosen(Items.ItemConf item) => Up<SceneWindowCtrl>()?.Choose(item);

    protected bool IsRehearsal => GetOptions<BottomScrollWidgetOptions>() is { isWarmUp: true };

    string? StoreKey => GetOptions<BottomScrollWidgetOptions>()?.localStoreKeyLastSelectionItemId;

    int LastSelection =>
        StoreKey is { } key && !TutorialManager.instance.tutorialActive
            && int.TryParse(LocalStore.instance.GetLocalSetting(key, ""), out int id) ? id : -1;

    /// <summary>
    /// Selects a card according to the scroll position while the player drags
    /// the strip: the first card at its start, the last card at its end.
    /// </summary>
    void Follow(Scroll view)
    {
        if (view.End <= 0 || _cards.Count == 0) return;
        int index = (int)MathF.Round(Math.Clamp(view.At / view.End, 0, 1) * (_cards.Count - 1)), before = _passed;
        _passed = index;
        if (view.IsDragged && before >= 0 && before != index) Select(_cards[index], isPassed: true);
    }

    /// <param name="isPassed">True if the player is dragging the strip.</param>
    /// <param name="isSilent">True if the player has not selected the card, but opened the window or another tab.</param>
    void Select(StageCardCtrl card, bool isPassed = false, bool isSilent = false)
    {
        if (!isPassed) Strip.Reveal(card.Node); // it may be outside the visible part
        if (card == Selected) return;
        Selected?.ShowSelected(false);
        Selected = card;
        card.ShowSelected(true);
        if (!isSilent && _lastItemConf?.itemId != card.Item.itemId) SoundController.instance.Play("select_unit");
        _lastItemConf = card.Item;
        if (!isPassed) Show(card);
        else After(DragSelectionDelay, () => { if (card == Selected) Show(card); });
    }

    void Show(StageCardCtrl card)
    {
        if (!IsRehearsal) Remember(card);
        card.New.Active = false;
        OnChosen(card.Item);
    }

    void Remember(StageCardCtrl card)
    {
        if (card.New.Active) card.Item.SetNew(false);
        if (StoreKey is { } key) LocalStore.instance.SetLocalSetting(key, card.Item.itemId.ToString(CultureInfo.InvariantCulture));
    }
}
