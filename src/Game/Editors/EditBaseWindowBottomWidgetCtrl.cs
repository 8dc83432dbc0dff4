namespace Game;

/// <summary>
/// Bar at the bottom of the layout editor. It shows the items in the inventory, with one card for each kind.
/// Clicking a card puts an item back into the hood; dragging a card upwards takes the item out under the pointer.
/// </summary>
public sealed class EditBaseWindowBottomWidgetCtrl : Component<Box>
{
    /// <summary>Distance in interface units that a card has to be dragged upwards until the item leaves it.</summary>
    const float HandOver = 49;

    HoodInventory? _inventory;
    EditBaseWindowBottomWidgetItemCtrl? _held;
    int _toatalItems;

    [Part] public Scroll View;
    [Part] public Box Cards;
    [Part] public Label Pending, Total, Empty;

    /// <summary>
    /// Raised when the player takes an item out of the inventory. The second value is true if the player is dragging the item.
    /// </summary>
    public Signal<HoodInventory.Thing, bool> OnTaken;

    /// <param name="inventory">Inventory to show. The bar is updated whenever it changes.</param>
    public void Show(HoodInventory inventory)
    {
        _inventory = inventory;
        _toatalItems = inventory.Things.Count + SceneController.instance!.itemsHelper.GetSceneItems().Count(HoodInventory.CanTake);
        inventory.Changed += RenderItems;
        RenderItems();
    }

    public void RenderItems()
    {
        var kinds = _inventory!.Things.GroupBy(static thing => thing.Conf.itemId).ToList();
        ShowCounts(_inventory.Things.Count, _toatalItems);
        for (int i = Cards.Children.Length - 1; i >= kinds.Count; i--) Cards.Children[i].Destroy();
        for (int i = 0; i < kinds.Count; i++)
            (i < Cards.Children.Length ? Cards.Children[i].Get<EditBaseWindowBottomWidgetItemCtrl>()! : AddCard())
                .Show(kinds[i].Last(), kinds[i].Count()); // taking the first one would move the card behind others
    }

    internal void ShowCounts(int pending, int total)
    {
        (Pending.Text, Total.Text) = (Texts.Number(pending), $"Total {Texts.Number(total)}");
        Empty.Active = pending == 0;
    }

    protected override void OnCreate()
    {
        // Drags along the list scroll it. The empty handler makes this box receive all other drags.
        Node.DragStart += _ => { };
        Node.Drag += OnDrag;
        Node.Release += _ => EndDrag(); // also after a click, or after scrolling the list
    }

    /// <summary>
    /// A drag that begins sideways scrolls the list. If it leaves the bar at the top, the player wants to place the item after all.
    /// </summary>
    protected override void OnUpdate()
    {
        if (View.IsDragged && _held.OrNull() is { Thing: { } thing } && App.Pointer.In(Node).Y > Node.Area.Top) TakeOut(thing);
    }

    EditBaseWindowBottomWidgetItemCtrl AddCard()
    {
        var card = Templates.EditBaseWindowBottomWidgetItem.Create(Cards);
        card.Node.Press += pointer =>
        {
            _held = card;
            pointer.Pass();
        };
        card.Node.Click += () => OnTaken.Raise(card.Thing!, false);
        return card;
    }

    void OnDrag(Pointer pointer)
    {
        if (_held.OrNull() is not { Thing: { } thing } card) return;
        card.Body.Offset = new(0, Math.Clamp(pointer.Dragged.Y, 0, HandOver));
        if (pointer.Dragged.Y >= HandOver) TakeOut(thing);
    }

    void TakeOut(HoodInventory.Thing thing)
    {
        EndDrag();
        View.EndDrag();
        OnTaken.Raise(thing, true);
    }

    void EndDrag()
    {
        if (_held.OrNull() is { } card) card.Body.Offset = default;
        _held = null;
    }
}

/// <summary>Card for all items of one kind in the inventory.</summary>
public sealed class EditBaseWindowBottomWidgetItemCtrl : Component<Box>
{
    [Part] public Box Body;
    [Part] public Image Picture;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label ItemName, Count;

    /// <summary>The next item that is taken from this card.</summary>
    public HoodInventory.Thing? Thing { get; private set; }

    public void Show(HoodInventory.Thing thing, int count)
    {
        Thing = thing;
        Model.Show(thing.Conf);
        Show(thing.Conf.locale.name, count);
    }

    internal void Show(string name, int count) =>
        (ItemName.Text, Count.Text, Count.Active) = (name.ToUpperInvariant(), $"x{count}", count > 1);
}
