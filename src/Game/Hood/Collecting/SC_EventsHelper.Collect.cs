using Catalogue;

namespace Game;

public sealed partial class SC_EventsHelper
{
    /// <summary>Shows collected income above all buildings on the screen that have contributed to it, each with its share.</summary>
    /// <param name="dbup">Amounts by stat.</param>
    public void ShowRegainCollectIncomeEffect(Json dbup)
    {
        User.instance.CheckRegainTimers();
        foreach (string property in dbup.Keys) ShowRegainCollectIncomeEffect(property, Util.GetLong(dbup, [property]));
    }

    /// <inheritdoc cref="ShowRegainCollectIncomeEffect(Json)"/>
    public void ShowRegainCollectIncomeEffect(string property, long delta)
    {
        if (PlayModeOverlayWindowCtrl.instance is not { } display) return;
        var stats = User.instance.stats;
        long whole = property switch { Stat.Cash => stats.income, Stat.Product => stats.productIncome, _ => 0 };
        if (whole <= 0) return;
        var target = property == Stat.Cash ? display.CashIcon : display.ProductIcon;
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            var gives = item.itemConf!.buildInfo;
            long share = (long)((float)delta * (property == Stat.Cash ? gives.incomeTotal : gives.productIncomeTotal) / whole);
            if (share <= 0 || !IsOnScreen(item)) continue;
            item.uiHelper.ShowFlier($"+{Util.SerializeNumber(share, property == Stat.Cash ? "$" : "", "###.#")}");
            item.uiHelper.ShowFlyToUI(property, share, target);
            item.particleHelper.ShowCollectEffectSplash(property, share, playSound: false);
        }
    }

    /// <summary>Returns true if the building's foot or roof is visible. At the lower edge of the screen, it is only the roof.</summary>
    static bool IsOnScreen(SceneItemBaseCtrl item)
    {
        var (camera, foot) = (CameraController.instance!, item.GetTransformCenterPoint());
        return camera.IsPointInCameraView(foot) || camera.IsPointInCameraView(foot with { Y = item.renderHelper.Thing?.Height ?? 0 });
    }

    /// <summary>
    /// Returns the stat that can be collected from a building; null if there is
    /// none. During construction, a click is meant for the construction site.
    /// </summary>
    static string? GetReadyProperty(SceneItemBaseCtrl item)
    {
        var (user, gives) = (User.instance, item.itemConf!.buildInfo);
        if (item.ownerId != user.userId || item.state != SceneItemState.Idle) return null;
        if (item.bankHelper is { } bank) return bank.GetShowCollect() ? Stat.Cash : null;
        return gives.incomeTotal > 0 ? user.collectReadyCash ? Stat.Cash : null
            : gives.productIncomeTotal > 0 && user.collectReadyProduct ? Stat.Product : null;
    }

    /// <summary>
    /// Collects income. If the storage is too full and the player decides not to continue, the click only selects the building.
    /// </summary>
    void Collect(SceneItemBaseCtrl item, string property)
    {
        var user = User.instance;
        long waiting = item.bankHelper is { } bank ? bank.GetPayout()
            : Items.instance.GetCollectable(property, user, user.infoExtended.GetRegainTimeLastEval(property), (long)user.Now());
        user.CheckConfirmStorageMax(isWanted =>
        {
            if (!item.IsAlive()) return;
            if (!isWanted)
            {
                Choose(item);
                return;
            }
            item.ioHelper.TriggerCollectIncome();
            item.renderHelper.ShakeSelection();
        }, [property], new() { [property] = waiting });
    }
}
