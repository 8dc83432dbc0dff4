using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// Shows the fill level of a building by a pile of goods in front of it,
/// so that the player notices where something can be collected or looted.
/// </summary>
public abstract class SI_FillLevelHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</summary>
    protected string Property =>
        parent.itemConf!.sceneItemInfo.classType is ClassTypes.ResourceCash or ClassTypes.CashStore ? Stat.Cash : Stat.Product;

    public virtual void UpdateFillRate()
    {
        var scene = SceneController.instance!;
        parent.renderHelper.ShowUncollectedIncome(scene.Place.Loot is { } loot ? GetLootShare(loot) : GetFillRate(scene.sceneMode));
    }

    public override void OnParentInit()
    {
        User.instance.OnStatsUpdate += UpdateFillRate;
        User.instance.OnCollectReadyStateUpdate += UpdateFillRate;
        UpdateFillRate();
    }

    public override void OnInstanceUpdate(bool hasLevelChanged) => UpdateFillRate();

    public override void OnSetDestroyed() => UpdateFillRate();

    public override void OnParentStateChange() => UpdateFillRate();

    public override void OnMoveSceneItemToBuffer()
    {
        User.instance.OnStatsUpdate -= UpdateFillRate;
        User.instance.OnCollectReadyStateUpdate -= UpdateFillRate;
    }

    /// <summary>Returns the fill level in scenes without a fight.</summary>
    /// <returns>From 0 for empty to 1 for full.</returns>
    protected abstract double GetFillRate(SceneModes mode);

    /// <summary>Returns the building's share of all loot. It decreases with the building's health.</summary>
    double GetLootShare((long Cash, long Product) loot)
    {
        var (own, whole) = Property == Stat.Cash ? (parent.stats?.cashLootable, loot.Cash) : (parent.stats?.productLootable, loot.Product);
        return whole > 0 ? parent.aiHelper.GetHealthPercentage() * (own ?? 0) / whole : 0;
    }

    void UpdateFillRate(string propertyName) => UpdateFillRate();
}

/// <summary>
/// Earns cash or makes product, which stays in the building until the player collects it. An
/// effect above the roof shows that the building is working, as long as there is room for more.
/// </summary>
public sealed class SI_ResourceHelper(SceneItemBaseCtrl parent) : SI_FillLevelHelper(parent)
{
    ParticleItemBaseCtrl? _work;
    Look? _awaited;

    /// <summary>
    /// True if the building earns income and has room for more. False during
    /// the first construction, and while the player chooses a position.
    /// </summary>
    public bool IsEarning
    {
        get
        {
            const int Hour = 3600;
            if (parent.stageHelper is { IsFirstBuild: true } || SceneController.instance!.eventsHelper.buyItem == parent) return false;
            var (user, items) = (User.instance, Catalogue.Items.instance);
            long now = (long)user.Now(), collected = user.infoExtended.GetRegainTimeLastEval(Property);
            return items.GetCollectable(Property, user, collected, now + Hour) > items.GetCollectable(Property, user, collected, now);
        }
    }

    public override void UpdateFillRate()
    {
        base.UpdateFillRate();
        bool isSeen = SceneController.instance!.sceneMode.IsHome && parent.state != SceneItemState.Destroyed && IsEarning;
        if (!isSeen) _work?.ForceStop();
        else if (_work is null) ShowWork();
    }

    public override void OnMoveSceneItemToBuffer()
    {
        if (_awaited is not null) _awaited.Shown -= UpdateFillRate;
        _awaited = null;
        base.OnMoveSceneItemToBuffer();
    }

    public override void OnInstanceUpdate(bool hasLevelChanged)
    {
        if (hasLevelChanged) _work?.ForceStop(); // the new roof is higher
        base.OnInstanceUpdate(hasLevelChanged);
    }

    /// <summary>Shows the effect above the roof. The height of the roof is unknown until the building's picture has been loaded.</summary>
    void ShowWork()
    {
        if (parent.renderHelper.Thing?.Look is not { } look) return;
        if (!look.IsReady)
        {
            if (_awaited is not null) _awaited.Shown -= UpdateFillRate;
            (_awaited = look).Shown += UpdateFillRate;
            return;
        }
        string effect = Property == Stat.Cash ? "CASH_COMES_IN" : "KETTLES_STEAM";
        _work = parent.particleHelper.ApplyParticle(effect, callback: () => _work = null);
        _work?.Node.Position = new(0, look.Height, 0);
    }

    /// <summary>Small amounts are not shown, so that a building looks empty after its income has been collected.</summary>
    protected override double GetFillRate(SceneModes mode)
    {
        var user = User.instance;
        bool isReady = Property == Stat.Cash ? user.collectReadyCash : user.collectReadyProduct;
        return mode.IsHome && isReady
            ? Catalogue.Items.instance.GetCollectableFill(Property, user,
                user.infoExtended.GetRegainTimeLastEval(Property), (long)user.Now()) : 0;
    }
}

/// <summary>Stores cash or product. In other players' hoods, shows which stores are worth a raid.</summary>
public sealed class SI_StorageHelper(SceneItemBaseCtrl parent) : SI_FillLevelHelper(parent)
{
    protected override double GetFillRate(SceneModes mode)
    {
        if (mode == SceneModes.Missions) return 1;
        if (mode == SceneModes.Visit) return GetShare(SceneController.instance!.visitHelper.visitInfo);
        var stats = User.instance.stats;
        return stats.GetMaxStatsByName(Property) is > 0 and var room ? (double)stats.GetStatsByName(Property) / room : 0;
    }

    /// <summary>Returns the building's share of the owner's total storage; 0 if there is nothing to loot.</summary>
    double GetShare(VisitInfo visit)
    {
        string loot = Property == Stat.Cash ? visit.cashLootable : visit.productLootable;
        if (loot == "" || loot.Split('-')[0] == "0") return 0;
        long whole = SceneController.instance!.itemsHelper.GetSceneItems().Sum(RoomIn);
        return whole > 0 ? parent.aiHelper.GetHealthPercentage() * RoomIn(parent) / whole : 0;
    }

    long RoomIn(SceneItemBaseCtrl house) =>
        Property == Stat.Cash ? house.itemConf!.buildInfo.cashStorageTotal : house.itemConf!.buildInfo.productStorageTotal;
}
