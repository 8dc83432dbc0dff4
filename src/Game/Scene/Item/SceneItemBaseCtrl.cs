using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// An object in the scene: a building, street, wall, decoration or unit. Its behaviour depends
/// on its configuration and its data, and each aspect of it is handled by a separate helper.
/// </summary>
/// <remarks>The position of the node is the lowest x and z of the occupied area.</remarks>
public sealed partial class SceneItemBaseCtrl : Component
{
    public string instanceId { get; private set; } = "";

    /// <summary>Configuration of the item at its current level. Null if the item is unknown.</summary>
    public Items.ItemConf? itemConf { get; private set; }

    /// <summary>Data of the item. The object is shared with the data of the scene and modified in place.</summary>
    public Json data { get; private set; } = new();

    public string? ownerId { get; set; }

    /// <summary>True for scenery, which has no owner and can't be selected.</summary>
    public bool isEnv { get; private set; }

    /// <summary>True if the item reacts to taps.</summary>
    public bool IsPickable { get; private set; }

    public bool isDestroyed { get; private set; }

    /// <summary>True while a unit is paralysed by a shock. It neither moves nor changes its picture.</summary>
    public bool isFreezed { get; set; }

    /// <summary>If true, the item can neither attack nor be attacked, and a fight can end while it still exists.</summary>
    public bool attackSkippable { get; set; }

    public SceneItemState state { get; private set; }

    public bool IsAttacking =>
        state is SceneItemState.Attack or SceneItemState.Attack2 or SceneItemState.AttackDown or SceneItemState.AttackUp;

    /// <summary>Only for items that can be attacked.</summary>
    public SceneItemStats? stats { get; private set; }

    public SceneItemCustomConfig customConfig { get; } = new();

    public SI_RenderHelper renderHelper { get; private set; }
    public SI_RenderMeshHelper renderMeshHelper { get; }
    public SI_ParticleHelper particleHelper { get; }
    public SI_AIHelper aiHelper { get; }
    public SI_UIHelper uiHelper { get; }
    public SI_IOHelper ioHelper { get; }

    public Signal OnStateChanged;

    /// <summary>Raised when the item has been built or upgraded.</summary>
    public Signal OnLevelChanged;

    public SceneItemBaseCtrl() : this(new()) { }

    /// <param name="render">Helper of an item that has left the scene, including its pictures.</param>
    SceneItemBaseCtrl(SI_RenderHelper render)
    {
        (renderHelper, renderMeshHelper, particleHelper) = (render, new(this), new(this));
        (aiHelper, uiHelper, ioHelper) = (new(this), new(this), new(this));
        render.SetParent(this);
    }

    /// <summary>ID shared by all levels of the item; -1 without a configuration.</summary>
    public int ItemID => itemConf?.itemId ?? -1;

    /// <summary>
    /// Returns the configuration for the data of an item, at most at its highest level. Null for items that don't belong in a scene.
    /// </summary>
    public static Items.ItemConf? GetMasteryConfig(Json data)
    {
        if (Items.instance.GetItem(Util.GetInt(data, [ThingField.Item])) is not { IsSceneItem: true, masteries.Count: > 0 } conf)
            return null;
        return conf.AtLevel(Util.GetInt(data, [ThingField.Level], conf.masteryLevel));
    }

    public void Init(string instanceId, Json data, string? ownerId)
    {
        (this.instanceId, this.data) = (instanceId, data);
        itemConf = GetMasteryConfig(data);
        if (itemConf is not { sceneItemInfo: var info }) return;
        this.ownerId = ownerId ?? data[ThingField.Owner]?.Text;
        isEnv = Util.GetBool(data, ["_env"]);
        if (info is { isAttackable: true } or { classType: ClassTypes.Mine or ClassTypes.Wall })
            stats = new()
            {
                cashLootable = Util.GetLong(data, [ThingMark.Cash]), productLootable = Util.GetLong(data, [ThingMark.Product]),
            };
        customConfig.skidEnabled = Util.GetStr(data, ["_skid"], "1") == "1";
        aiHelper.SetHpMaxOverride(Util.GetFloat(data, [ThingMark.Health], -1));
        CreateHelpers(itemConf);
        Place();
        stageHelper?.CheckStage();
        renderHelper.UpdateRenderView();
        renderMeshHelper.LoadConfigured();
        renderHelper.DoorOpen(false);
        renderHelper.RandomizeOrigin(info is { isWalkable: true, isVehicle: false });
        SetPickBox(info);
        foreach (var role in _roles) role.OnParentInit();
    }

    public void SetState(SceneItemState newState)
    {
        if (state == newState) return;
        state = newState;
        OnStateChanged.Raise();
        renderHelper.UpdateRenderView();
        if (itemConf!.aiConfig.hoverHeight is > 0 and var height)
            renderHelper.FlyTo(IsAttacking || state == SceneItemState.Walk ? height : 0);
        foreach (var role in _roles) role.OnParentStateChange();
        uiHelper.RefreshStatus();
    }

    protected override void OnDestroy()
    {
        uiHelper.OnDestroy();
        foreach (var role in _roles) role.OnDestroy();
        if (renderHelper.BelongsTo(this)) renderHelper.RemovePavement();
    }

    /// <summary>
    /// Sets the area on the ground that reacts to taps. Taps on the item's
    /// picture are handled separately. The mines of other players don't react.
    /// </summary>
    void SetPickBox(Items.SceneItemConf info)
    {
        const float Rim = 0.1f, Height = 0.01f, SmallTarget = 2;
        var box = Node.Get<PickBox>() ?? Node.Attach(new PickBox());
        var mode = SceneController.instance!.sceneMode;
        bool isTarget = mode == SceneModes.Missions && data[ThingMark.TargetOf] is not null;
        bool isHidden = info.classType == ClassTypes.Mine && !mode.IsHome;
        box.Enabled = IsPickable = (info.isSelectable || isTarget) && !isHidden && !isEnv;
        float scale = isTarget && info.volumeSize.X < SmallTarget ? SmallTarget : 1;
        box.Size = new(scale * (info.isoSize.X - 2 * Rim), Height, scale * (info.isoSize.Z - 2 * Rim));
        box.Center = new(info.isoSize.X / 2, 0, info.isoSize.Z / 2);
    }

    void Place()
    {
        var fixedPlace = itemConf!.sceneItemInfo.isoValidPos;
        if (fixedPlace != Vector3.Zero) MoveToCell(fixedPlace);
        else if (data["x"]?.Number is { } x && data["z"]?.Number is { } z) MoveToCell(new((float)x, 0, (float)z));
        UpdateCellInfo(isAdd: true);
    }
}
