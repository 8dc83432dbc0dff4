/*
 * Draws the strip of free units for the selected building and keeps it up to date. SetOptions
 * stores the building and calls RenderItems; after that, the events subscribed to in OnCreate
 * redraw the cards. A click only calls SendTo on the card, so the counts change through these
 * events and not through the click. If the event reports a new operator for a shipment or gift
 * post, the camera follows that unit instead and the window closes.
 */
using Catalogue;

namespace Game;

/// <summary>Cards of the units that are free to guard a building. The plus button on a card assigns one of them.</summary>
public sealed class SceneItemAssignWidgetCtrl : SceneItemWidgetCtrl
{
    const float AboveCards = 118;

    /// <summary>
    /// Runs parallel to the unit list in RenderItems: card i shows unit i. A new card has no Item
    /// until its Show is called.
    /// </summary>
    readonly List<SceneItemAssignWidgetItemCtrl> _cards = [];
    SceneItemBaseCtrl? _parent;

    [Part] public CardStripCtrl List;
    [Part] public Box Nobody;
    [Part] public Label EmptyListMessage;
    [Part] public Button ButtonRecruit;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneItemWidgetOptions { parent.assignmentHelper: not null } own) return;
        _parent = own.parent;
        List.Text = "ASSIGN UNITS";
        RenderItems();
    }

    /// <summary>Returns the kinds of units of which at least one is free.</summary>
    public static IEnumerable<(Items.ItemConf Unit, int Assigned, int Total)> GetAssignableUnitsList() =>
        SceneController.instance!.unitsHelper.GetPossibleCrew().Where(static kind => kind.Assigned < kind.Total);

    /// <summary>Returns the card of a unit; null if no unit of this kind is free.</summary>
    public SceneItemAssignWidgetItemCtrl? GetListItemById(int unitId) => _cards.Find(card => card.Item.itemId == unitId);

    public void OnClickButtonAssignEditor() => UIController.instance!.ShowEditModeAssignWindow();

    public void OnClickButtonRecruitWindow()
    {
        Close();
        UIController.instance!.ShowRecruiting();
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is not { } scene) return;
        scene.unitsHelper.OnAssignedUnitsUpdate += OnAssignedUnitsUpdate;
        scene.unitsHelper.OnCampUnitsUpdate += _ => RenderItems();
        scene.researchHelper.OnResearchUpdate += _ => RenderItems();
    }

    void OnAssignedUnitsUpdate(AssignmentUpdateEvent news)
    {
        bool isOperator = news.isAssignEvent && news.buildingInstanceId == _parent.OrNull()?.instanceId
            && (_parent!.dailyShipmentPostHelper ?? (SI_Helper?)_parent.mobGiftsPostHelper) is not null;
        if (isOperator && SceneController.instance!.itemsHelper.GetSceneItem(news.unitInstanceId) is { } unit) Follow(unit, _parent!);
        else RenderItems();
    }

    /// <summary>Lets the camera follow a new operator for a moment, and then return to the post. The window closes.</summary>
    void Follow(SceneItemBaseCtrl unit, SceneItemBaseCtrl post)
    {
        const float Seconds = 2, Near = 5, Back = 0.5f;
        var camera = CameraController.instance!;
        camera.ZoomTo(Near, Seconds);
        camera.FollowSceneItem(unit.Node, Seconds);
        // The delay is scheduled on the camera and not on this widget, which closes right after.
        camera.After(Seconds, () => camera.FocusToTarget(post, Back), "FocusToTarget");
        Close();
    }

    void RenderItems()
    {
        if (_parent.OrNull() is not { assignmentHelper: { } crew }) return;
        var units = GetAssignableUnitsList().ToList();
        // Cards are rebuilt only if the free kinds or their order changed. If only a count
        // changed, say from 2/5 to 3/5, the same cards are updated in place.
        if (!units.Select(static one => one.Unit).SequenceEqual(_cards.Select(static card => card.Item))) MakeCards(units.Count);
        for (int i = 0; i < units.Count; i++)
        {
            var (unit, assigned, total) = units[i];
            _cards[i].Show(unit, assigned, total, crew);
        }
        bool isEmpty = units.Count == 0;
        bool isFull = crew.GetTotalAssignedSpaceUsed() >= _parent!.itemConf!.sceneItemInfo.assignCapacity;
        // If units are free, the notice needs room in the building and a WrongGuard refusal for
        // each kind; a single kind with another result hides it. A full building shows it only if
        // nobody is free.
        Nobody.Active = isEmpty || !isFull && !units.Exists(one => crew.FindRefusal(one.Unit) != Refused.WrongGuard);
        EmptyListMessage.Text = isEmpty ? "Everybody is at work" : "Nobody who is free can do this";
        Nobody.Offset = new(0, isEmpty ? 0 : AboveCards);
    }

    void MakeCards(int count)
    {
        _cards.Clear();
        List.Clear();
        for (int i = 0; i < count; i++)
        {
            var card = Templates.SceneItemAssignWidgetItem.Create(List.Cards);
            card.New.Active = false;
            // _parent is read at the click, so a card that is kept after a change of building
            // sends to the current one.
            card.AssignButton.Click += () => card.SendTo(_parent);
            card.Node.Click += () => card.SendTo(_parent);
            _cards.Add(card);
        }
    }
}
