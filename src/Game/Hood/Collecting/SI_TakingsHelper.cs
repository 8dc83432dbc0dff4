using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Before a house stands what has piled up in it, so that the player sees from afar where there is something to take.</summary>
public abstract class SI_TakingsHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</summary>
    protected string Property =>
        parent.itemConf!.sceneItemInfo.classType is ClassTypes.ResourceCash or ClassTypes.CashStore ? Stat.Cash : Stat.Product;

    public virtual void UpdateFillRate()
    {
        var scene = SceneController.instance!;
        parent.renderHelper.ShowTakings(scene.Place.Loot is { } loot ? GetLootShare(loot) : GetFillRate(scene.sceneMode));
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

    /// <summary>Where nobody attacks.</summary>
    /// <returns>From 0, nothing, to 1: there is no room for more.</returns>
    protected abstract double GetFillRate(SceneModes mode);

    /// <summary>Of all that an attacker can take, as far as he has not broken in yet.</summary>
    double GetLootShare((long Cash, long Product) loot)
    {
        var (own, whole) = Property == Stat.Cash ? (parent.stats?.cashLootable, loot.Cash) : (parent.stats?.productLootable, loot.Product);
        return whole > 0 ? parent.aiHelper.GetHealthPercentage() * (own ?? 0) / whole : 0;
    }

    void UpdateFillRate(string propertyName) => UpdateFillRate();
}

/// <summary>
/// Earns cash or makes product, which waits there until it is collected. One sees that somebody is at work, as long as there is room
/// for more.
/// </summary>
public sealed class SI_ResourceHelper(SceneItemBaseCtrl parent) : SI_TakingsHelper(parent)
{
    ParticleItemBaseCtrl? _work;
    Look? _awaited;

    /// <summary>There is room in the tills. Whose house is still being built, or has not even been bought, has nothing to do yet.</summary>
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
        bool isSeen = SceneController.instance!.sceneMode == SceneModes.Play && parent.state != SceneItemState.Destroyed && IsEarning;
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
        if (hasLevelChanged) _work?.ForceStop(); // its roof is higher now
        base.OnInstanceUpdate(hasLevelChanged);
    }

    /// <summary>Over the roof. How high that is shows when its picture has come.</summary>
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

    /// <summary>What is not worth a walk yet is not seen: a till that has just been emptied looks empty.</summary>
    protected override double GetFillRate(SceneModes mode)
    {
        var user = User.instance;
        bool isReady = Property == Stat.Cash ? user.collectReadyCash : user.collectReadyProduct;
        return mode.IsHome && isReady
            ? Catalogue.Items.instance.GetTillFill(Property, user, user.infoExtended.GetRegainTimeLastEval(Property), (long)user.Now()) : 0;
    }
}

/// <summary>Keeps cash or product. At others' one sees which of their stores are worth a raid.</summary>
public sealed class SI_StorageHelper(SceneItemBaseCtrl parent) : SI_TakingsHelper(parent)
{
    protected override double GetFillRate(SceneModes mode)
    {
        if (mode == SceneModes.Missions) return 1;
        if (mode == SceneModes.Visit) return GetShare(SceneController.instance!.visitHelper.visitInfo);
        var stats = User.instance.stats;
        return stats.GetMaxStatsByName(Property) is > 0 and var room ? (double)stats.GetStatsByName(Property) / room : 0;
    }

    /// <summary>Of all that the owner has room for; nothing when there is nothing to take.</summary>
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
