using Catalogue;

namespace Game;

/// <summary>The guards of a building, with all taken and free places. The cross on a place sends the guard back to its camp.</summary>
public sealed class SceneItemPreviewAssignWidgetCtrl : SceneItemWidgetCtrl
{
    const float FlightSeconds = 0.75f;

    readonly List<GuardSlotCtrl> _slots = [];
    SceneItemBaseCtrl? _parent;
    (int Unit, Sprite Picture, Vector3 Place)? _expected;

    /// <summary>The instance that was set up last.</summary>
    public static SceneItemPreviewAssignWidgetCtrl? instance => Single<SceneItemPreviewAssignWidgetCtrl>.It;

    [Part] public Label Info, Description;
    [Part] public Grid List;
    [Part] public SceneItemInfoStatItemCtrl Power;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Single<SceneItemPreviewAssignWidgetCtrl>.It = this;
        if (options is not SceneItemWidgetOptions { parent.assignmentHelper: not null, itemConf: { } item } own) return;
        _parent = own.parent;
        Description.Text = item.locale.Get("asd", Items.instance.GetLanguage("ASSIGN_WIDGET_INFO", ""));
        RenderAssignedUnits();
    }

    /// <summary>
    /// Called when a unit of this card is being assigned. Its picture flies to the new place when the server has confirmed it.
    /// </summary>
    public void SetArrivingUnit(SceneItemAssignWidgetItemCtrl card)
    {
        if (card.Picture.Sprite is { } picture) _expected = (card.Item.itemId, picture, card.Picture.ToWorld(Vector3.Zero));
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is not { } scene) return;
        scene.unitsHelper.OnAssignedUnitsUpdate += OnAssignedUnitsUpdate;
        scene.researchHelper.OnResearchUpdate += _ => RenderAssignedUnits();
    }

    void OnAssignedUnitsUpdate(AssignmentUpdateEvent news)
    {
        if (news.buildingInstanceId != _parent.OrNull()?.instanceId) return;
        var before = _slots.Where(static slot => slot.Unit is not null).CountBy(static slot => slot.Unit!.itemId).ToDictionary();
        RenderAssignedUnits();
        foreach (var group in _slots.Where(static slot => slot.Unit is not null).GroupBy(static slot => slot.Unit!.itemId))
            foreach (var slot in group.Skip(before.GetValueOrDefault(group.Key))) AnimateArrival(slot);
    }

    void RenderAssignedUnits()
    {
        if (_parent.OrNull() is not { assignmentHelper: { } crew, itemConf: { } building }) return;
        var guards = InOrder(crew.GetGuards().SelectMany(static kind => Enumerable.Repeat(kind.Unit, kind.Count)).ToList());
        int used = crew.GetTotalAssignedSpaceUsed(), room = building.sceneItemInfo.assignCapacity;
        Info.Text = $"{Texts.Number(used)}/{Texts.Number(room)}";
        ShowSlots(guards, Math.Max(0, room - used));

        long power = guards.Sum(static guard => Math.Max(0, guard.aiConfig.defensePower));
        Power.Show(new("icon_defense_power", "Defense Power", $"+{Texts.Number(power)}", statInfoKey: "STI_DP"));
        Power.Node.Active = power > 0;
    }

    /// <summary>Keeps the order of the guards that are already shown, and adds new ones at the end.</summary>
    List<Items.ItemConf> InOrder(List<Items.ItemConf> guards)
    {
        List<Items.ItemConf> ordered = [];
        foreach (var slot in _slots)
        {
            if (slot.Unit is not { } unit || guards.FindIndex(guard => guard.itemId == unit.itemId) is not (>= 0 and var index)) continue;
            ordered.Add(guards[index]);
            guards.RemoveAt(index);
        }
        return [.. ordered, .. guards];
    }

    void ShowSlots(List<Items.ItemConf> guards, int free)
    {
        int count = guards.Count + free;
        (List.Columns, List.Gap) = count switch { <= 3 => (3, 14), <= 8 => (4, 11), _ => (5, 9) };
        for (int i = 0; i < count; i++)
        {
            if (i == _slots.Count) _slots.Add(MakeSlot());
            _slots[i].Node.Height = count switch { <= 3 => 122, <= 8 => 104, _ => 84 };
            _slots[i].Show(i < guards.Count ? guards[i] : null);
        }
        for (int i = _slots.Count - 1; i >= count; i--)
        {
            _slots[i].Node.Destroy();
            _slots.RemoveAt(i);
        }
    }

    GuardSlotCtrl MakeSlot()
    {
        var slot = Templates.GuardSlot.Create(List);
        slot.Node.Click += () => { if (slot.Unit is null && _parent.OrNull() is { } building) FillPlace(building); };
        slot.SendHomeButton.Click += () => SendHome(slot);
        return slot;
    }

    /// <summary>Sends a guard back to its camp. Asks for confirmation if the guard operates a vehicle that is away.</summary>
    void SendHome(GuardSlotCtrl slot)
    {
        if (slot.Unit is not { } unit || _parent.OrNull() is not { } building) return;
        if (building.carrierPostHelper is not { IsReady: false, TimeRemaining: >= 1 }) Send();
        else UIController.instance!.Confirm("UnAssign", "Are you sure you want to Unassign Operator ", ["Cancel", "Yes"],
            answer => { if (answer == 1 && building.IsAlive()) Send(); });

        void Send()
        {
            slot.SendHomeButton.Interactable = false; // a second click would send another guard home
            building.ioHelper.UnAssignNewUnit(unit, () => { if (slot.IsAlive()) slot.SendHomeButton.Interactable = true; });
        }
    }

    /// <summary>
    /// Assigns the unit that is selected in the editor for guards, or the first suitable one. If there is none, the player is told why.
    /// </summary>
    void FillPlace(SceneItemBaseCtrl building)
    {
        var chosen = EditModeWindowAssignCtrl.instance?.Bar.Selected;
        var cards = App.Screen.All<SceneItemAssignWidgetItemCtrl>().OrderByDescending(card => card == chosen).ToList();
        if ((cards.FirstOrDefault(card => card.CanGoTo(building)) ?? cards.FirstOrDefault()) is { } card) card.SendTo(building);
        else UIController.instance!.ShowError("Everybody is at work");
    }

    void AnimateArrival(GuardSlotCtrl slot)
    {
        if (_expected is not { } expected || expected.Unit != slot.Unit!.itemId) return;
        _expected = null; // a stored picture is used, because the card may be gone
        var from = Node.ToLocal(expected.Place);
        var flight = Node.Add(new FlyingPictures(expected.Picture, slot.Node,
            1) { Anchor = Anchor.Center, Offset = new(from.X, from.Y), Touchable = false });
        After(2, flight.Destroy);
        slot.Arrive(FlightSeconds);
    }
}
