using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Tutorial status from which the tutorial is over, even if some stages were never shown.</summary>
    public const int TutorialOver = 999;

    /// <summary>Mark of the building with which the tutorial explains collecting. It is removed by the first collection.</summary>
    public const string FirstCollectionMark = "_first_till";

    /// <summary>Number of jobs that belong to the tutorial.</summary>
    public const int FirstJobs = 2;

    /// <summary>Returns true if any stage is left, even if the player cannot afford it at the moment.</summary>
    public bool IsTutorialActive(IPlayerFacts player, int status) => status < TutorialOver && GetOpenStages(player).Any();

    /// <summary>Returns the first open stage. A stage that the player cannot afford is skipped until the player has enough.</summary>
    public TutorialStage GetTutorialStage(IPlayerFacts player, int status) =>
        status < TutorialOver ? GetOpenStages(player).FirstOrDefault(stage => CanBegin(stage, player)) : TutorialStage.None;

    IEnumerable<TutorialStage> GetOpenStages(IPlayerFacts player)
    {
        long attacks = player.GetStat(Stat.Attacks), jobs = player.GetStat(Stat.Jobs);
        if (player.GetInstance("pub01")?.Marks?["_dfmrc"] is { IsNull: false }) yield return TutorialStage.Welcome;
        if (attacks == 0) yield return TutorialStage.BossFight;
        if (!GetLabs(player).Any(static lab => !lab.IsFirstBuild)) yield return TutorialStage.ProductLab;
        if (player.GetStat(Stat.MercsTrained) < GetGameConfig("TTMRCTRC", 0)) yield return TutorialStage.Mercs;
        if (attacks == 1) yield return TutorialStage.Raid;
        if (player.GetInstance("tc") is not { } mansion) yield break;
        if (mansion.Conf.masteryLevel == 0) yield return TutorialStage.Mansion;
        if (player.GetStat(Stat.ThugsTrained) < GetGameConfig("UCART", 0)) yield return TutorialStage.Thugs;
        if (Util.GetInt(mansion.Marks, ["_tut_assign"], 1) != 0) yield break;
        if (jobs == 0 && Camp.Entries(mansion.Guards).Sum(static unit => unit.Count) < GetGameConfig("UCART", 0)
            && GetFreeThug(player, mansion) is not null) yield return TutorialStage.Guards;
        if (jobs < FirstJobs) yield return TutorialStage.Jobs;
    }

    /// <summary>
    /// Returns true for the building with which the tutorial explains collecting.
    /// It then pays a fixed minimum, once (<see cref="GetCollectedIncome"/>).
    /// </summary>
    public bool PaysFirstCollection(string instanceId, IPlayerFacts player) =>
        player.GetInstance(instanceId)?.Marks?[FirstCollectionMark] is { IsNull: false }
            && player.IsTutorialActive && GetOpenStages(player).Contains(TutorialStage.Thugs);

    /// <summary>Returns true if the stage has begun but has to wait, because the player can no longer afford it.</summary>
    public bool IsTutorialStageHeld(TutorialStage stage, IPlayerFacts player) =>
        GetOpenStages(player).Contains(stage) && !CanBegin(stage, player);

    /// <summary>
    /// Returns a thug who can guard the building and has no other task. Null if there is none, or if the building has no room.
    /// </summary>
    public ItemConf? GetFreeThug(IPlayerFacts player, HoodItem house) => player.Units.Keys
        .SelectMany(camp => Camp.Entries(player.Units[camp]).Where(entry =>
            !entry.IsGuard && Camp.Free(player.Units[camp], entry.Unit) > 0))
        .Select(entry => GetItem(entry.Unit))
        .FirstOrDefault(unit => unit?.sceneItemInfo.classType == SceneItemInfoClassTypes.Mob
            && FindGuardRefusal(house.Conf, house.Guards, unit.itemId) is null);

    /// <summary>
    /// Returns true if the player can do this stage now. Everything that is already being built is paid for,
    /// and the first collection always pays for thugs. The tutorial doesn't lead players to a training building
    /// during its upgrade, or to the mansion while no builder is free, because they would have to wait there.
    /// </summary>
    bool CanBegin(TutorialStage stage, IPlayerFacts player) => stage switch
    {
        TutorialStage.ProductLab => GetLabs(player).Any() || GetItemByName("LAB_L1") is { } lab && CanPay(GetPrice(lab, player), player),
        TutorialStage.Mercs => !IsSite("pub01", player)
            && GetItemByName("MERC_1_L1") is { } goon && CanPay(GetPrice(goon, player), player),
        TutorialStage.Mansion => player.GetInstance("tc") is { } mansion
            && (mansion.IsUpgrading || player.GetStat(Stat.BuildersBusy) < Math.Max(1, player.GetStat(Stat.Builders))
                && mansion.Conf.nextMastery is { } next && CanPay(GetPrice(next, player), player)),
        TutorialStage.Thugs => !IsSite("am01", player) && (PaysFirstCollection("taco01", player)
            || GetItemByName("MOB_1_L1") is { } thug && CanPay(GetPrice(thug, player), player)),
        TutorialStage.Jobs => GetOpenJobs(player).Select(job => GetPresentJob(job, player))
            .Any(job => HasSquad(job, player) && job.missionConf!.staminaRequired <= player.GetStat(Stat.Stamina)),
        _ => true,
    };

    static bool IsSite(string house, IPlayerFacts player) => player.GetInstance(house) is { IsUpgrading: true };

    IEnumerable<HoodItem> GetLabs(IPlayerFacts player) => GetItemByName("LAB_L1") is { } lab ? player.GetInstances(lab.itemId) : [];
}
