/*
 * Decides which buttons the options window offers for a selected item and what the construction
 * buttons do. GetOptionsList goes from special cases, which return early, to the general list,
 * where most entries depend on the item's state and on the helpers it has. Upgrading, speeding up
 * and cancelling are disabled while IsWaiting is true. The last two ask the player first, unless
 * finishing is free, and then send their action through SI_IOHelper.Order. The player may take a
 * while to answer, so the item is checked again before anything is sent.
 */
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SceneItemOptionsWindowCtrl
{
    /// <summary>Returns the actions for an item in the order of their buttons.</summary>
    List<ItemOption> GetOptionsList(SceneItemBaseCtrl parent)
    {
        // A selected row of walls takes precedence over whatever the single item would offer.
        if (SceneController.instance!.wallHelper.IsRowSelected()) return GetRowOptions();
        if (parent.itemConf!.sceneItemInfo.classType == ClassTypes.OfferItems) return [OfferTrade(parent)];
        List<ItemOption> list = [];
        if (parent.carrierPostHelper is { IsReady: true } carrier) list.Add(OfferTrip(carrier));
        // Only the carrier's option can be in the list so far, so this matches exactly when that
        // option is the collection.
        if (list is [{ Id: "ds_collect" }]) return list; // the shipment is collected before anything else
        // Follows the displayed state, not stageHelper.IsBusy. An item whose time is over but not
        // yet confirmed is no longer Building: it loses the cancel and speed-up buttons and shows
        // the upgrade after the finished level, disabled until the reply.
        bool isBusy = parent.state == SceneItemState.Building;
        list.Add(new("info", "icon_info", "INFO", () => UIController.instance!.ShowSceneItemInfoWindow(parent)));
        if (isBusy)
        {
            list.Add(new("cancel", "x-bold", "CANCEL", () => AskToCancel(parent)) { IsDisabled = IsWaiting(parent) });
            if (parent.stageHelper is { } stage) list.Add(OfferSpeedUp(parent, stage));
        }
        else if (FindNextLevel(parent) is { } next) list.Add(OfferUpgrade(parent, next));
        // Doesn't depend on the state, unlike the entries below, so guards can be assigned during
        // construction too.
        if (parent.assignmentHelper is { CanTakeGuards: true })
            list.Add(new("assign", "icon_assign_space", "ASSIGN", () => UIController.instance!.ShowSceneItemAssignWindow(parent)));
        // For a camp, the window opens for the building that trains its units, not for the camp
        // itself. If no such building is found, there is no button.
        if (parent.state == SceneItemState.Idle && FindTrainingBuilding(parent) is { } school)
            list.Add(new("hire", school.itemConf!.sceneItemInfo.classType == ClassTypes.MercTrain ? "icon_hire_merc" : "icon_hire_mob",
                "HIRE", () => UIController.instance!.ShowTrainingWindow(school)));
        if (parent.state == SceneItemState.Idle && FindBossHome(parent) is { } home)
            list.Add(new("hechmen", "icon_boss_button", "HENCHMEN", () => UIController.instance!.ShowHenchMenWindow(home)));
        if (parent.state == SceneItemState.Idle && parent.researchHelper is { } research)
            list.Add(new(IdOfResearch(parent), research.Icon, "UPGRADE CREW", () => UIController.instance!.ShowResearchWindow(parent)));
        if (parent.state == SceneItemState.Idle && parent.mobGiftsPostHelper is not null)
            list.Add(new("mobgifts", "gift", "AIR DROPS", () => UIController.instance!.ShowSceneItemMobGiftsWindow(parent)));
        if (parent.state == SceneItemState.Idle && parent.bankHelper is not null)
            list.Add(new("bank", "icon_bank", "BANK", () => UIController.instance!.ShowBankWindow(parent)));
        if (parent is { state: SceneItemState.Idle, gangHelper: not null }) AddGang(list);
        AddRowAndNeighbours(list, parent);
        AddForDevelopers(list, parent);
        return list;
    }

    /// <summary>Returns the level after the current one. A finished level counts before the server has confirmed it.</summary>
    static Items.ItemConf? FindNextLevel(SceneItemBaseCtrl parent) =>
        (parent.stageHelper?.GetItemConf() ?? parent.itemConf!).nextMastery;

    /// <summary>Returns the id of the button that opens the researches of a workshop.</summary>
    public static string IdOfResearch(SceneItemBaseCtrl workshop) => workshop.itemConf!.sceneItemInfo.classType switch
    {
        ClassTypes.MobResearch => "upgrade_mob", ClassTypes.MercResearch => "upgrade_merc", _ => "upgrade_hechmen",
    };

    /// <summary>Adds the button for the player's gang. If the player has none, the button leads to a list of gangs.</summary>
    static void AddGang(List<ItemOption> list)
    {
        var hub = UIController.instance!;
        bool hasGang = User.instance.info.clanId != "";
        list.Add(new("gang", "mob_friends_icon", "GANG", () => hub.ShowClanProfile()) { IsMain = !hasGang });
        // The emphasis passes from the gang button to this one, and only when no time is left
        // before the next request.
        if (hasGang)
            list.Add(new("request_merc", "icon_hire_merc", "BACKUP", hub.ShowClanGiftWindow)
            {
                IsMain = SI_ClanBuildingHelper.GetRequestRemainingTime() < 1, Waiting = (int)User.instance.atomic.clanGiftRequestCount,
            });
    }

    /// <summary>Returns the action for a visiting dealer, or for a gift that has appeared in the hood.</summary>
    static ItemOption OfferTrade(SceneItemBaseCtrl parent) => parent.sceneDealsHelper is not null
        ? new("deal", "icon_product", "DEAL", () => UIController.instance!.ShowDealWindow(parent)) { IsMain = true }
        : new("collect", "gift", "COLLECT", () => UIController.instance!.ShowSceneItemOfferWindow(parent)) { IsMain = true };

    /// <summary>
    /// Returns the building that trains the units of a camp, or the building itself if it trains units. Null for other buildings.
    /// </summary>
    static SceneItemBaseCtrl? FindTrainingBuilding(SceneItemBaseCtrl parent) => parent.itemConf!.sceneItemInfo.classType switch
    {
        ClassTypes.MercTrain or ClassTypes.MobTrain => parent.trainingHelper is null ? null : parent,
        ClassTypes.MercCamp => SceneController.instance!.itemsHelper.GetSceneItemWithHighestMastery("pub01"),
        ClassTypes.MobCamp => SceneController.instance!.itemsHelper.GetSceneItemWithHighestMastery("am01"),
        _ => null,
    };

    /// <summary>Returns the mansion for itself and for the camp of the bosses. Null for other buildings.</summary>
    static SceneItemBaseCtrl? FindBossHome(SceneItemBaseCtrl parent) => parent.itemConf!.sceneItemInfo.classType switch
    {
        ClassTypes.TownCenter => parent,
        ClassTypes.BossCamp => SceneController.instance!.itemsHelper.GetSceneItem("tc"),
        _ => null,
    };

    ItemOption OfferUpgrade(SceneItemBaseCtrl parent, Items.ItemConf next)
    {
        // A price of 0 shows no cost on the button. Missing resources only set IsTooDear; they
        // don't affect IsMain, because FindUnmet leaves them out.
        var (currency, amount, isTooDear) = Items.instance.GetPrice(next, User.instance).GetMain();
        return new("upgrade", "icon_upgrade", "UPGRADE", Open) { Cost = amount > 0 ? Texts.Short(amount) : null, Currency = currency,
            IsTooDear = isTooDear, IsMain = FindUnmet(parent, next).Count == 0, IsNew = next.IsNew,
            IsDisabled = IsWaiting(parent) };

        void Open()
        {
            if (next.IsNew)
            {
                // The mark is cleared and the buttons are drawn again before the window opens, so
                // the upgrade is no longer shown as new when the player returns.
                next.SetNew(false);
                Render();
            }
            UIController.instance!.ShowSceneItemUpgradeWindow(parent);
        }
    }

    /// <summary>Returns the missing requirements for an upgrade, resources aside.</summary>
    static List<Unmet> FindUnmet(SceneItemBaseCtrl parent, Items.ItemConf next) =>
        SceneController.instance!.itemsHelper.EvalItemBuildRequirements(next, parent, SceneItemInfoModes.Upgrade, checkResources: false);

    static ItemOption OfferSpeedUp(SceneItemBaseCtrl parent, SI_StageHelper stage)
    {
        // Only for display; AskToFinish works the cost out again on the click. A cost of 0 reads
        // "Free". With a cost of 5 and 3 diamonds, the button is marked as too dear but stays
        // enabled.
        int cost = Items.instance.GetSpeedUpCost(stage.GetTimeRemaining(), User.instance);
        return new("speedup", "icon_time", "FINISH NOW", () => AskToFinish(parent))
        {
            Cost = cost < 1 ? "Free" : Texts.Number(cost),
            Currency = Currency.Diamonds,
            IsTooDear = cost > User.instance.stats.specialCash,
            IsMain = true,
            IsDisabled = IsWaiting(parent),
        };
    }

    /// <summary>True if the server has to answer before the player can do anything else with the item's construction.</summary>
    static bool IsWaiting(SceneItemBaseCtrl parent) => parent.ioHelper.IsOrdered || parent.stageHelper is { IsFinishing: true };

    /// <summary>
    /// During construction, GetItemConf returns the level being built, so level 0 gives BUILD and
    /// level 1 or higher gives UPGRADE.
    /// </summary>
    static string WorkOf(SI_StageHelper stage) => stage.GetItemConf().masteryLevel < 1 ? "BUILD" : "UPGRADE";

    static void AskToFinish(SceneItemBaseCtrl parent)
    {
        if (parent.stageHelper is not { } stage) return;
        // Time, cost and kind of work are kept from before the order, because the stage describes
        // a finished item by the time the analytics are sent.
        long left = stage.GetTimeRemaining();
        int cost = Items.instance.GetSpeedUpCost(left, User.instance);
        string work = WorkOf(stage);
        // Nothing to pay means nothing to confirm. Otherwise, the question counts as over as soon
        // as the item stops being built, and the item must still be alive when the player accepts.
        if (cost < 1) Finish();
        else
            UIController.instance!.ConfirmPrice("Finish Now!",
                $"Are you sure you want to finish the {work} of <b>{parent.itemConf!.locale.name}</b>?",
                cost, () => { if (parent.IsAlive()) Finish(); }, isOver: () => !IsBeingBuilt(parent));

        void Finish()
        {
            // If another order or the completion is still waiting for its answer, Order sends
            // nothing and the callback doesn't run, so no speed-up is tracked.
            parent.ioHelper.Order(HoodAction.SpeedUpLevel, reply =>
            {
                if (!reply.IsAccepted || !parent.IsAlive()) return;
                // Shows the result now instead of on the next tick of the timer.
                parent.stageHelper?.CheckStage();
                // The cost is tracked as a negative amount: 5 diamonds become "-5".
                Analytics.instance.TrackCustom("build_speedup",
                    new() { ["build_type"] = work, ["sc"] = $"{-cost}", ["item_name"] = parent.itemConf!.locale.name },
                    new() { ["item_id"] = parent.ItemID, ["item_id_org"] = parent.itemConf.itemIdOrg,
                        ["build_progress_remaining"] = left }, includeUserdata: true);
            });
        }
    }

    static void AskToCancel(SceneItemBaseCtrl parent)
    {
        if (parent.stageHelper is not { } stage) return;
        string work = WorkOf(stage);
        string question =
            $"Are you sure you want to Cancel the {work} of <b>{parent.itemConf!.locale.name}</b>?\nYou get back everything you paid.";
        // The answer is the index of the button, so only 1, "Yes", cancels the work. If the time
        // runs out while the question is open, isOver turns true, and Order would refuse during
        // the confirmation anyway.
        UIController.instance!.Confirm($"Cancel {work}!", question, ["No", "Yes"], answer =>
        {
            if (answer == 1 && parent.IsAlive()) parent.ioHelper.Order(HoodAction.CancelLevel);
        }, ends: true, isOver: () => !IsBeingBuilt(parent));
    }

    /// <summary>
    /// CheckStage takes the item out of the Building state when its time is over, so this turns
    /// false even before the server has confirmed the level.
    /// </summary>
    static bool IsBeingBuilt(SceneItemBaseCtrl parent) => parent is { IsGone: false, state: SceneItemState.Building };
}
