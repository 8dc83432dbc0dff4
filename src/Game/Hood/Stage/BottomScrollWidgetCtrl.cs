using System.Globalization;
using Catalogue;

namespace Game;

public class BottomScrollWidgetOptions : WidgetItemOptions
{
    /// <summary>The building that the window is about; none for a catalogue.</summary>
    public SceneItemBaseCtrl? parent;

    /// <summary>Under which the last choice is remembered on this device.</summary>
    public string? localStoreKeyLastSelectionItemId;

    /// <summary>Nobody sees it, so nothing that is chosen is remembered.</summary>
    public bool isRehearsal;
}

/// <summary>A card of something that can be chosen along the foot of a stage.</summary>
public abstract class StageCardCtrl : Component<Box>
{
    /// <summary>What the stage shows when it is chosen.</summary>
    public Items.ItemConf Item { get; protected set; } = null!;

    /// <summary>It was there before the player had looked at it.</summary>
    [Part] public Label New;

    /// <summary>False for what is out of reach now, money aside.</summary>
    public virtual bool IsOpen => true;

    public abstract void ShowSelected(bool isSelected);
}

/// <summary>The strip along the foot of a stage. One card is always chosen, and all of the window tells of its thing.</summary>
public abstract class BottomScrollWidgetCtrl : WidgetItemCtrl
{
    /// <summary>Seconds until the stage shows what the player has come to while he drags the strip: most of it he only passes.</summary>
    const float Glance = 0.2f;

    readonly List<StageCardCtrl> _cards = [];
    Items.ItemConf? _lastItemConf;

    /// <summary>Of the card to which the strip has moved last; -1 before it has.</summary>
    int _passed = -1;

    [Part] public CardStripCtrl Strip;

    public StageCardCtrl? Selected { get; private set; }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Strip.View.Scrolled -= Follow;
        Strip.View.Scrolled += Follow;
    }

    /// <summary>Null when it is not on this strip.</summary>
    /// <param name="itemId">Of any of its levels.</param>
    public StageCardCtrl? GetButtonInstance(int itemId) => _cards.Find(card => card.Item.itemId == itemId || card.Item.itemIdOrg == itemId);

    /// <summary>Chooses it and brings it into view.</summary>
    public void SelectItem(int itemId)
    {
        if (GetButtonInstance(itemId) is { } card) Select(card);
    }

    /// <summary>
    /// Puts others on the strip. The one that is asked for is chosen, else the one chosen last time if it can still be had, else the first.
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
        if (_cards.Count > 0)
            Select(GetButtonInstance(wanted) ?? (GetButtonInstance(LastSelection) is { IsOpen: true } last ? last : _cards[0]));
    }

    /// <summary>The player has come to another card, by a click or by dragging the strip.</summary>
    protected virtual void OnChosen(Items.ItemConf item) => Up<SceneWindowCtrl>()?.Choose(item);

    protected bool IsRehearsal => GetOptions<BottomScrollWidgetOptions>() is { isRehearsal: true };

    string? StoreKey => GetOptions<BottomScrollWidgetOptions>()?.localStoreKeyLastSelectionItemId;

    int LastSelection =>
        StoreKey is { } key && !TutorialManager.instance.tutorialActive
            && int.TryParse(LocalStore.instance.GetLocalSetting(key, ""), out int id) ? id : -1;

    /// <summary>Whoever drags the strip along leafs through it: from the first card at its start to the last one at its end.</summary>
    void Follow(Scroll view)
    {
        if (view.End <= 0 || _cards.Count == 0) return;
        int index = (int)MathF.Round(Math.Clamp(view.At / view.End, 0, 1) * (_cards.Count - 1)), before = _passed;
        _passed = index;
        if (view.IsDragged && before >= 0 && before != index) Select(_cards[index], isPassed: true);
    }

    void Select(StageCardCtrl card, bool isPassed = false)
    {
        if (!isPassed) Strip.Reveal(card.Node); // the wheel may have taken it out of sight
        if (card == Selected) return;
        Selected?.ShowSelected(false);
        Selected = card;
        card.ShowSelected(true);
        if (!IsRehearsal && _lastItemConf != card.Item) SoundController.instance.Play("select_unit");
        _lastItemConf = card.Item;
        if (!isPassed) Show(card);
        else After(Glance, () => { if (card == Selected) Show(card); });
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
