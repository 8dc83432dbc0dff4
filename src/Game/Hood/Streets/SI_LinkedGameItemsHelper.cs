using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// The figure that comes with a building. In front of a shop, a shopkeeper walks about
/// and goes in and out while there is something to earn. Beside a camp, a car is parked.
/// </summary>
public sealed partial class SI_LinkedGameItemsHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    Items.ItemConf? _lastLinkedGameItem;
    SceneItemBaseCtrl? _linked;
    Routine? _life;
    bool _isInRuins;

    bool IsShop => parent.itemConf!.sceneItemInfo.classType is ClassTypes.ResourceCash or ClassTypes.ResourceProduct;

    public SceneItemBaseCtrl? GetInstance() => _linked.OrNull();

    public override void OnParentInit() => Populate();

    /// <summary>The figure may be a different one at another level.</summary>
    public override void OnInstanceUpdate(bool hasLevelChanged) => Populate();

    public override void OnMoveToCellConfirmed() => Live();

    public override void OnParentSetSelected(bool selected) => GetInstance()?.renderHelper.DrawAboveBuilding(selected);

    /// <summary>In the player's own hood, the figure is hidden until the ruin of its building has been repaired.</summary>
    public override void OnParentStateChange()
    {
        bool isInRuins = parent.state == SceneItemState.Destroyed;
        if (isInRuins == _isInRuins || SceneController.instance!.sceneMode != SceneModes.Play) return;
        _isInRuins = isInRuins;
        if (GetInstance() is { } linked) linked.Node.Active = !isInRuins;
    }

    public override void OnMoveSceneItemToBuffer() => Clear();

    void Populate()
    {
        var conf = parent.itemConf!.sceneItemInfo.linkedGameItem;
        if (conf == _lastLinkedGameItem) return;
        Clear();
        _lastLinkedGameItem = conf;
        if (conf is null || SceneController.instance!.sceneMode is not (SceneModes.Play or SceneModes.Visit)) return;
        _life = IsShop ? Figures.AfterRepair(parent, _ => Come()) : Figures.AfterLoading(parent, Come);
    }

    IEnumerator<Wait> Come()
    {
        _linked = Figures.Add(_lastLinkedGameItem!.itemId, Figures.DoorOf(parent), parent.ownerId, $"{parent.instanceId}_linked");
        if (_linked is not null) Live();
        OnParentSetSelected(parent.GetSelected());
        yield break;
    }

    void Clear()
    {
        _life?.Stop();
        if (GetInstance() is { } linked) Figures.Remove(linked);
        (_linked, _lastLinkedGameItem, _isParked) = (null, null, false);
    }

    /// <summary>Starts the figure's routine, or restarts it after the building has been moved.</summary>
    void Live()
    {
        if (GetInstance() is not { } linked) return;
        _life?.Stop();
        _life = parent.Run(IsShop ? Work(linked) : Park(linked));
    }
}
