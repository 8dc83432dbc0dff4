using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// Whatever stands or walks in a scene: buildings, streets, walls, decorations, crew. What it is follows from its
/// configuration and its record; each concern of it has a helper of its own.
/// </summary>
/// <remarks>Its node stands at the lower corner of its footprint.</remarks>
public sealed partial class SceneItemBaseCtrl : Component
{
    public string instanceId { get; private set; } = "";

    /// <summary>At its present level. Null for what the configuration does not know.</summary>
    public Items.ItemConf? itemConf { get; private set; }

    /// <summary>Its record, shared with the register and changed in place.</summary>
    public Json data { get; private set; } = new();

    public string? ownerId { get; set; }

    /// <summary>Scenery: never picked, never anybody's.</summary>
    public bool isEnv { get; private set; }

    public bool isDestroyed { get; private set; }

    public SceneItemState state { get; private set; }

    public SI_RenderHelper renderHelper { get; private set; } = null!;
    public SI_UIHelper uiHelper { get; private set; } = null!;
    public SI_AIHelper aiHelper { get; private set; } = null!;

    /// <summary>For what can be attacked.</summary>
    public SceneItemStats? stats { get; private set; }

    /// <summary>For what takes time to build.</summary>
    public SI_StageHelper? stageHelper { get; private set; }
    public SI_RoadHelper? roadHelper { get; private set; }
    public SI_WallHelper? wallHelper { get; private set; }

    public Signal OnStateChanged;

    /// <summary>Shared by all levels; -1 without a configuration.</summary>
    public int ItemID => itemConf?.itemId ?? -1;

    /// <summary>The configuration of a record at its level, at most the highest. Null for what is unknown.</summary>
    public static Items.ItemConf? GetMasteryConfig(Json data)
    {
        if (Items.instance.GetItem(Util.GetInt(data, ["i"])) is not { masteries.Count: > 0 } conf) return null;
        return conf.AtLevel(Util.GetInt(data, ["ml"], conf.masteryLevel));
    }

    public void Init(string instanceId, Json data, string? ownerId)
    {
        (this.instanceId, this.data) = (instanceId, data);
        itemConf = GetMasteryConfig(data);
        if (itemConf is null) return;
        this.ownerId = ownerId ?? data["uid"]?.Text;
        isEnv = Util.GetBool(data, ["_env"]);
        (renderHelper, uiHelper, aiHelper) = (new(this), new(this), new(this));
        if (itemConf.sceneItemInfo is { isAttackable: true } or { classType: ClassTypes.Mine or ClassTypes.Wall })
            stats = new() { cashLootable = Util.GetLong(data, ["_cl"]), productLootable = Util.GetLong(data, ["_pl"]) };
        aiHelper.SetHpMaxOverride(Util.GetFloat(data, ["_hp"], -1));
        if (itemConf.sceneItemInfo.classType == ClassTypes.Road) roadHelper = new(this);
        if (itemConf.sceneItemInfo.classType == ClassTypes.Wall) wallHelper = new(this);
        if (itemConf.buildInfo.buildTime > 0) stageHelper = new(this);
        Place();
        stageHelper?.CheckStage();
        renderHelper.UpdateRenderView();
        if (itemConf.sceneItemInfo.isSelectable && !isEnv) AddPickBox(itemConf.sceneItemInfo.isoSize);
    }

    public void SetState(SceneItemState newState)
    {
        if (state == newState) return;
        state = newState;
        OnStateChanged.Raise();
        renderHelper.UpdateRenderView();
    }

    protected override void OnDestroy()
    {
        uiHelper?.OnDestroy();
        stageHelper?.OnDestroy();
        roadHelper?.Leave();
        renderHelper?.Leave();
    }

    /// <summary>Its footprint and some of its walls: a player taps what he sees, not the ground it stands on.</summary>
    void AddPickBox(Vector3 size)
    {
        const float Rim = 0.1f;
        float height = MathF.Min(size.Y, 2);
        Node.Attach(new PickBox { Size = new(size.X - 2 * Rim, height, size.Z - 2 * Rim), Center = new(size.X / 2, height / 2, size.Z / 2) });
    }

    void Place()
    {
        var fixedPlace = itemConf!.sceneItemInfo.isoValidPos;
        if (fixedPlace != Vector3.Zero) MoveToCell(fixedPlace);
        else if (data["x"]?.Number is { } x && data["z"]?.Number is { } z) MoveToCell(new((float)x, 0, (float)z));
        UpdateCellInfo(isAdd: true);
    }
}
