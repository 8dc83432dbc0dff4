using Catalogue;

namespace Game;

/// <summary>Upgrades all pieces of a row together for which an upgrade is available.</summary>
public sealed partial class SC_WallHelper
{
    /// <summary>Returns the total price in cash; 0 if no piece can be upgraded now.</summary>
    public long EvalUpgradeCostForSelectedWalls() =>
        GetUpgradeAvailableSelectedWalls().Sum(static wall => Items.instance.GetPrice(wall.itemConf!.nextMastery!, User.instance).Cash);

    public void UpgradeSelectedWalls()
    {
        if (_selectedRowItems.Exists(static wall => wall.IsAlive() && wall.ioHelper.IsOrdered)) return; // would upgrade them twice
        var (walls, cost) = (GetUpgradeAvailableSelectedWalls(), EvalUpgradeCostForSelectedWalls());
        if (cost < 1) return;
        string first = walls[0].itemConf!.locale.name;
        string label = (walls.TrueForAll(wall => wall.itemConf!.locale.name == first) ? first : "Fence") + (walls.Count > 1 ? "s" : "");
        string question = $"Do you really want to upgrade the selected <b>{walls.Count}</b> {label} for <b>${Texts.Number(cost)}</b> Cash?";
        UIController.instance!.Confirm("Upgrade Walls?", question, ["Cancel", "Yes, Continue"], answer =>
        {
            if (answer != 1) return;
            UIController.instance!.PayOrRefill(new(Cash: cost), () => GetUpgradeAvailableSelectedWalls().ForEach(Upgrade));
        }, needsHand: true);
    }

    static void Upgrade(SceneItemBaseCtrl wall) => wall.ioHelper.Order(HoodAction.Upgrade, reply =>
    {
        if (!reply.IsAccepted || !wall.IsAlive()) return;
        wall.renderHelper.ShowBlinkEffect();
        wall.PlaySound(wall.itemConf!.soundInfo.buildStartSoundAsset, targeted: false);
    });

    /// <summary>Returns the pieces that can be upgraded now. An upgrade that takes time needs a free builder.</summary>
    List<SceneItemBaseCtrl> GetUpgradeAvailableSelectedWalls()
    {
        long builders = User.instance.stats.buildCountMax - User.instance.stats.buildCount;
        return _selectedRowItems.FindAll(wall =>
        {
            if (!wall.IsAlive() || wall.state != SceneItemState.Idle || wall.itemConf!.nextMastery is not { } next) return false;
            if (parent.itemsHelper.EvalItemBuildRequirements(next, wall, SceneItemInfoModes.Upgrade,
                checkResources: false, checkMaxLimit: false).Count > 0) return false;
            return next.buildInfo.GetBuildTime(Items.instance, User.instance) == 0 || builders-- > 0;
        });
    }
}
