using Catalogue;

namespace Game;

public sealed class BuildWindowBottomWidgetOptions : BottomScrollWidgetOptions
{
    /// <summary>Id of the item to select; 0 for the last selection.</summary>
    public int wanted;
}

/// <summary>The build catalogue: a tab for each category, and the cards of its items below.</summary>
public sealed class BuildWindowBottomWidgetCtrl : BottomScrollWidgetCtrl
{
    /// <summary>Key under which the last selected category is stored.</summary>
    const string LastShelf = "_lmt";

    readonly List<BuildWindowBottomWidgetTabItemCtrl> _tabs = [];

    /// <summary>The selected category; null before the first selection.</summary>
    Items.ItemConf? _shelf;

    [Part] public Box TabsSet;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not BuildWindowBottomWidgetOptions own || BuildList.Categories.Count == 0) return;
        foreach (var shelf in BuildList.Categories.Concat(BuildList.TestCategories))
        {
            var tab = Templates.BuildWindowBottomWidgetTabItem.Create(TabsSet);
            tab.Show(shelf, [.. BuildList.GetOffers(shelf)]);
            tab.Node.Click += () => SelectTab(shelf, wanted: 0);
            _tabs.Add(tab);
        }
        var first = _tabs.Find(tab => own.wanted != 0 && BuildList.GetOffers(tab.Shelf).Any(offer => offer.Item.itemId == own.wanted))
            ?? _tabs.Find(static tab => tab.IsOpen && tab.Shelf.name == LocalStore.instance.GetLocalSetting(LastShelf, ""))
                ?? _tabs.Find(static tab => tab.HasBuildableItems) ?? _tabs[0];
        SelectTab(first.Shelf, own.wanted);
        RememberOffers();
    }

    /// <param name="wanted">Id of the item to select; 0 for the last selection.</param>
    public void SelectTab(Items.ItemConf shelf, int wanted)
    {
        foreach (var tab in _tabs) tab.ShowSelected(tab.Shelf == shelf);
        if (!IsRehearsal) LocalStore.instance.SetLocalSetting(LastShelf, shelf.name);
        Strip.Clear();
        if (shelf != _shelf) Strip.View.ScrollTo(0, 0);
        _shelf = shelf;
        Fill(BuildList.GetOffers(shelf).Select(offer =>
        {
            var card = Templates.BuildWindowBottomWidgetItem.Create(Strip.Cards);
            card.Show(offer);
            return card;
        }), wanted);
    }

    protected override void OnCreate() => User.instance.OnStatsUpdate += Renew;

    /// <summary>Shows what has become available, for example because the mansion was finished while the window is open.</summary>
    void Renew()
    {
        if (_shelf is null || !_tabs.Exists(static tab => !tab.Offers.SequenceEqual(BuildList.GetOffers(tab.Shelf)))) return;
        foreach (var tab in _tabs) tab.Show(tab.Shelf, [.. BuildList.GetOffers(tab.Shelf)]);
        SelectTab(_shelf, Selected?.Item.itemId ?? 0);
        RememberOffers();
    }

    /// <summary>Removes the badge for new items from the build button, because the player sees them here.</summary>
    void RememberOffers()
    {
        if (IsRehearsal) return;
        SeenThings.Remember(SeenThings.Catalogue, BuildList.GetAvailableOffers().Select(static offer => offer.Key));
        PlayModeOverlayWindowCtrl.instance?.CountBuildings();
    }
}

public sealed class BuildWindowBottomWidgetTabItemCtrl : Component<Box>
{
    bool? _isSelected;

    [Part] public Box Plate;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label Text, BuildCount, New;

    public Items.ItemConf Shelf { get; private set; } = null!;

    public IReadOnlyList<BuildOffer> Offers { get; private set; } = [];

    /// <summary>True if at least one item in the category is available, resources aside.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>True if at least one more of the items with a limit can be built.</summary>
    public bool HasBuildableItems { get; private set; }

    public void Show(Items.ItemConf shelf, IReadOnlyList<BuildOffer> offers)
    {
        (Shelf, Offers, _isSelected) = (shelf, offers, null); // null updates the badge for new items, too
        IsOpen = offers.Any(static offer => offer.LockReason is null);
        Model.Show(shelf);
        if (Model.Model == "") Model.Show(offers is [var first, ..] ? first.Item : null);
        Show(shelf.locale.name, offers.Sum(static offer => offer.RemainingCount), offers.Any(static offer => offer.CanBuildNow));
    }

    public void ShowSelected(bool isSelected)
    {
        if (_isSelected == isSelected) return;
        _isSelected = isSelected;
        var style = isSelected ? Styles.TabOn : Styles.Tab;
        (Plate.Style, Text.Style) = (style with { Pad = new(12, 0, 16, 0) }, style with { Frame = null, Pad = null });
        New.Active = !isSelected && Shelf is not null && Items.instance.HasNewItem(Shelf.data["C"]?["sci"], checkIfAlreadyOwn: true);
    }

    /// <param name="count">Number of items that can be built now.</param>
    /// <param name="calls">See <see cref="BuildOffer.CanBuildNow"/>.</param>
    internal void Show(string name, int count, bool calls = true)
    {
        BuildCount.Style = calls ? Styles.Badge : Styles.QuietBadge;
        Text.Text = name.ToUpperInvariant();
        (BuildCount.Text, BuildCount.Active) = ($"{count}", HasBuildableItems = count > 0);
        ShowSelected(false);
    }
}

/// <summary>
/// Card of an item that can be built: violet if available, gold if selected, grey if locked. Below
/// the name, the card shows the price, in red if it is too high, or the missing requirement.
/// </summary>
public sealed class BuildWindowBottomWidgetItemCtrl : StageCardCtrl
{
    string? _why;

    [Part] public Image Picture, PricePicture, Lock;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label ItemName, Price, Why, Count;
    [Part] public Box PriceRow;

    public override bool IsOpen => _why is null;

    public void Show(BuildOffer offer)
    {
        Item = offer.Item;
        Model.Show(offer.Item);
        Show(offer.Item.locale.name,
            offer.Limit >= 0 ? $"{offer.Count}/{offer.Limit}" : offer.IsDecoration ? $"{offer.Count}" : null,
            offer.IsFull, offer.LockReason);
        UpdatePrice();
    }

    public override void ShowSelected(bool isSelected)
    {
        Node.Style = isSelected ? Styles.StripCardOn : _why is null ? Styles.StripCard : Styles.LockedCard;
        Why.Color = isSelected ? Color.White : Hue.Blush;
    }

    /// <param name="count">Number of these items, such as "2/5", or "2" if there is no limit. Null hides it.</param>
    /// <param name="why">Missing requirement, such as "MANSION 8"; null if there is none.</param>
    internal void Show(string name, string? count, bool isFull, string? why)
    {
        (_why, ItemName.Text) = (why, name.ToUpperInvariant());
        (Count.Text, Count.Active) = (count ?? "", count is not null);
        Count.Color = why is not null ? Styles.Missing : Hue.Mint;
        (Why.Text, Why.Active, PriceRow.Active) = (why ?? "", why is not null, why is null);
        Lock.Active = why is not null && !isFull;
        Picture.Effect = why is null ? Effect.None : Effect.Grey;
        Picture.Alpha = Lock.Active ? 0.55f : 1;
        ShowSelected(false);
    }

    internal void ShowPrice(Currency currency, long price) =>
        (PricePicture.Sprite, Price.Text) = (currency.Picture(), price > 0 ? Texts.Short(price) : "FREE");

    protected override void OnCreate() => User.instance.OnStatsUpdate += UpdatePrice;

    /// <summary>Updates the price and its colour, because the player's resources may change while the card is visible.</summary>
    void UpdatePrice()
    {
        var (currency, amount, isTooDear) = Items.instance.GetPrice(Item, User.instance).GetMain();
        ShowPrice(currency, amount);
        Price.Color = isTooDear ? Styles.Missing : Color.White;
    }
}
