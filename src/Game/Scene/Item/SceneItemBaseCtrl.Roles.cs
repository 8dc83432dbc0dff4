/*
 * Decides which optional behaviours a scene item has and keeps the matching helpers. Init calls
 * CreateHelpers once the item's configuration and data are set, and before the item is placed.
 * Each helper made there is stored twice: in a typed property, which stays null if the item lacks
 * that behaviour, and in a shared list, through which the other methods of the class pass on
 * events such as state changes, selection and destruction. Guard duty can begin and end later, so
 * BeginGuard and EndGuard change the same list while the item exists. The fixed crew is written
 * into the item's data before the helpers are chosen, because that choice reads it.
 */
using System.Globalization;
using Catalogue;

using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Creates the helpers that the item needs according to its configuration and data.</summary>
public sealed partial class SceneItemBaseCtrl
{
    /// <summary>
    /// Events reach the helpers in the order in which they were added. The list must not change
    /// while a foreach loop passes on an event, or the loop throws, so a helper must not begin or
    /// end guard duty from within such a callback.
    /// </summary>
    readonly List<SI_Helper> _roles = [];

    public SI_WalkHelper? walkHelper { get; private set; }
    /// <summary>
    /// If this is null, OnUpgradeComplete leaves the crew as it is.
    /// </summary>
    public SI_AssignmentHelper? assignmentHelper { get; private set; }

    /// <summary>Only while the unit guards a building.</summary>
    public SI_AssigneeHelper? assigneeHelper { get; private set; }
    public SI_LinkedGameItemsHelper? linkedGameItemsHelper { get; private set; }
    public SI_RoadHelper? roadHelper { get; private set; }
    public SI_WallHelper? wallHelper { get; private set; }
    public SI_TurretHelper? turretHelper { get; private set; }
    public SI_BankHelper? bankHelper { get; private set; }
    public SI_GangHelper? gangHelper { get; private set; }
    public SI_ClanBuildingHelper? clanBuildingHelper { get; private set; }
    /// <summary>
    /// SetDestroyed also uses this to tell mines apart, whose blast sound skips the real-time
    /// check.
    /// </summary>
    public SI_MineHelper? mineHelper { get; private set; }
    public SI_VehicleHelper? vehicleHelper { get; private set; }
    public SI_BuilderHelper? builderHelper { get; private set; }

    /// <summary>Only for items that have a construction time at any of their levels.</summary>
    public SI_StageHelper? stageHelper { get; private set; }
    public SI_DailyShipmentPostHelper? dailyShipmentPostHelper { get; private set; }
    public SI_DailyShipmentBoatHelper? dailyShipmentBoatHelper { get; private set; }
    public SI_MobGiftsPostHelper? mobGiftsPostHelper { get; private set; }
    public SI_MobGiftsAircraftHelper? mobGiftsAircraftHelper { get; private set; }

    /// <summary>Helper of a post that sends out a boat or an aircraft; null for all other items.</summary>
    public SI_CarrierPostHelper? carrierPostHelper => dailyShipmentPostHelper ?? (SI_CarrierPostHelper?)mobGiftsPostHelper;

    /// <summary>Helper of a boat or an aircraft that belongs to a post; null for all other items.</summary>
    public SI_MachineHelperBase? machineHelper => dailyShipmentBoatHelper ?? (SI_MachineHelperBase?)mobGiftsAircraftHelper;

    /// <summary>Only for the target of a job.</summary>
    public SI_MissionHelper? missionHelper { get; private set; }

    /// <summary>Only for a person who hides at the location of a job.</summary>
    public SI_MissionRelatedHelper? missionRelatedHelper { get; private set; }
    public SI_MissionCopCarHelper? missionCopCarHelper { get; private set; }
    public SI_MissionCopHelper? missionCopHelper { get; private set; }
    public SI_ResearchHelper? researchHelper { get; private set; }
    public SI_TrainHelper? trainingHelper { get; private set; }
    public SI_UnitsCampHelper? unitsCampHelper { get; private set; }
    public SI_StorageHelper? storageHelper { get; private set; }
    public SI_ResourceHelper? resourceHelper { get; private set; }
    public SI_WallBreakerHelper? wallBreakerHelper { get; private set; }
    public SI_SceneDealsHelper? sceneDealsHelper { get; private set; }

    /// <summary>
    /// A repeated call returns the existing helper and adds nothing to the list. A helper that is
    /// added after Init has finished gets no OnParentInit call.
    /// </summary>
    public SI_AssigneeHelper BeginGuard() => assigneeHelper ??= AddHelper(new SI_AssigneeHelper(this));

    /// <summary>
    /// Ends the guard duty because the unit was withdrawn or its building was
    /// destroyed. In a fight, the unit then looks for a target by itself.
    /// </summary>
    public void EndGuard()
    {
        if (assigneeHelper is not { } guard) return;
        // Leave runs while the helper is still registered; only then is it taken out of the list
        // and the property.
        guard.Leave();
        _roles.Remove(guard);
        assigneeHelper = null;
        // A unit that already has a target to engage or destroy keeps it.
        if (SceneController.instance!.combatHelper.IsOn && aiHelper.GetEngageTarget() is null && aiHelper.GetDestroyTarget() is null)
            aiHelper.TriggerFindFirstTarget();
    }

    /// <summary>
    /// A later level change replaces itemConf but doesn't run this again, so the set of helpers has
    /// to suit the item's later levels too. A second call would add a second set to the list.
    /// </summary>
    void CreateHelpers(Items.ItemConf conf)
    {
        var info = conf.sceneItemInfo;
        // Must come first: it can fill the guards in the data, which gives an item an assignment
        // helper even if its assignCapacity is 0.
        AssignFixedCrew(info);
        if (info.isWalkable) walkHelper = AddHelper(new SI_WalkHelper(this));
        if (info.assignCapacity > 0 || data[ThingField.Guards] is { Count: > 0 } || info.classType == ClassTypes.Turret)
            assignmentHelper = AddHelper(new SI_AssignmentHelper(this));
        if (info.linkedGameItem is not null) linkedGameItemsHelper = AddHelper(new SI_LinkedGameItemsHelper(this));
        // At most one case applies, and other class types get no helper here. The checks after the
        // switch are independent of it and can add several more.
        switch (info.classType)
        {
            case ClassTypes.Road: roadHelper = AddHelper(new SI_RoadHelper(this)); break;
            case ClassTypes.Wall: wallHelper = AddHelper(new SI_WallHelper(this)); break;
            case ClassTypes.Turret: turretHelper = AddHelper(new SI_TurretHelper(this)); break;
            case ClassTypes.Bank: bankHelper = AddHelper(new SI_BankHelper(this)); break;
            case ClassTypes.Gang:
                (gangHelper, clanBuildingHelper) = (AddHelper(new SI_GangHelper(this)), AddHelper(new SI_ClanBuildingHelper(this))); break;
            case ClassTypes.Mine: mineHelper = AddHelper(new SI_MineHelper(this)); break;
            case ClassTypes.DailyBonusPost: dailyShipmentPostHelper = AddHelper(new SI_DailyShipmentPostHelper(this)); break;
            case ClassTypes.MobGiftsPost: mobGiftsPostHelper = AddHelper(new SI_MobGiftsPostHelper(this)); break;
            case ClassTypes.CashStore or ClassTypes.ProductStore: storageHelper = AddHelper(new SI_StorageHelper(this)); break;
            case ClassTypes.ResourceCash or ClassTypes.ResourceProduct: resourceHelper = AddHelper(new SI_ResourceHelper(this)); break;
            case ClassTypes.OfferItems when info.isWalkable: sceneDealsHelper = AddHelper(new SI_SceneDealsHelper(this)); break;
        }
        if (info.isVehicle) vehicleHelper = AddHelper(new SI_VehicleHelper(this));
        // Looks at all levels, not just the current one: if level 1 has a buildTime of 0 and level
        // 2 has 60, both helpers exist from the start.
        if (conf.masteries.Any(static level => level.buildInfo.buildTime > 0))
            (builderHelper, stageHelper) = (AddHelper(new SI_BuilderHelper(this)), AddHelper(new SI_StageHelper(this)));
        // For most of these marks it is enough that the entry exists, whatever it contains.
        // IsNotAttacked must have the text "1".
        if (data["isDailyShipmentBoat"] is not null) dailyShipmentBoatHelper = AddHelper(new SI_DailyShipmentBoatHelper(this));
        if (data["isMobGiftsAircraft"] is not null) mobGiftsAircraftHelper = AddHelper(new SI_MobGiftsAircraftHelper(this));
        if (data[ThingMark.TargetOf] is not null) missionHelper = AddHelper(new SI_MissionHelper(this));
        if (data[ThingMark.IsNotAttacked]?.Text == "1") missionRelatedHelper = AddHelper(new SI_MissionRelatedHelper(this));
        if (data[ThingMark.IsPolice] is not null) missionCopCarHelper = AddHelper(new SI_MissionCopCarHelper(this));
        if (data[SI_MissionCopHelper.Mark] is not null) missionCopHelper = AddHelper(new SI_MissionCopHelper(this));
        if (conf.sceneItemInfo.linkedResearchListId != 0) researchHelper = AddHelper(new SI_ResearchHelper(this));
        if (info.trainingCapacity > 0) trainingHelper = AddHelper(new SI_TrainHelper(this));
        if (info.campCapacity > 0) unitsCampHelper = AddHelper(new SI_UnitsCampHelper(this));
        if (conf.aiConfig.damageType == "bomber") wallBreakerHelper = AddHelper(new SI_WallBreakerHelper(this));
    }

    /// <summary>
    /// Returns the helper with its concrete type, so that the caller can store it in its property
    /// in the same statement.
    /// </summary>
    T AddHelper<T>(T role) where T : SI_Helper
    {
        _roles.Add(role);
        return role;
    }

    /// <summary>Sets the fixed crew of the item. In the player's own hood, it depends on the player's research.</summary>
    void AssignFixedCrew(Items.SceneItemConf info)
    {
        // Without a fixed crew, guards that are already in the data stay untouched.
        if (info.assignedUnitItems.Count == 0) return;
        // In Play mode, the crew of the researched level takes precedence over the level passed
        // in, which is used if there is no such configuration or in other modes.
        var units = SceneController.instance!.sceneMode == SceneModes.Play
            && SceneController.instance.researchHelper.GetUnitConfCurrentMasteryLevel(ItemID) is { } own
            ? own.sceneItemInfo.assignedUnitItems : info.assignedUnitItems;
        Json guards = Json.NewObject(), crew = Json.NewObject();
        // Example for unit 7 with a count of 3: without "_crew" in the data, guards gets 7: 3.
        // With it, guards gets 7: 1 and crew gets 7: 3.
        foreach (var (unit, count) in units)
        {
            string id = unit.ToString(CultureInfo.InvariantCulture);
            (guards[id], crew[id]) = (data["_crew"] is null ? count : 1, count);
        }
        // Replaces the whole object, so units of the previous crew that are not in the new one
        // disappear. The scene's data shares this object and changes too.
        data[ThingField.Guards] = guards;
        // Only updated if present, never added, because its presence decides how the guards are
        // counted the next time.
        if (data["_crew"] is not null) data["_crew"] = crew;
    }
}
