using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>The step from which on a player knows his way, whatever he has not seen yet.</summary>
    public const int TutorialOver = 999;

    /// <summary>The mark of a till that nobody has emptied yet.</summary>
    public const string FirstTill = "_first_till";

    /// <summary>Jobs that belong to the first day.</summary>
    public const int FirstJobs = 2;

    /// <summary>There is something left to show him, even if he cannot pay it at the moment.</summary>
    public bool IsTutorialActive(IPlayerFacts player, int status) => status < TutorialOver && GetOpenStages(player).Any();

    /// <summary>
    /// The first thing that he has not done. What costs more than he has is passed over until he can pay it, and comes then.
    /// </summary>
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

    /// <summary>The till that the guide shows him: it runs over, once.</summary>
    public bool IsFirstTill(string instanceId, IPlayerFacts player) =>
        player.GetInstance(instanceId)?.Marks?[FirstTill] is { IsNull: false }
            && player.IsTutorialActive && GetOpenStages(player).Contains(TutorialStage.Thugs);

    /// <summary>He has begun what he cannot pay any more: it has to wait.</summary>
    public bool IsTutorialStageHeld(TutorialStage stage, IPlayerFacts player) =>
        GetOpenStages(player).Contains(stage) && !CanBegin(stage, player);

    /// <summary>Somebody who can guard the house and has no other work; null when there is nobody, or no room for him.</summary>
    public ItemConf? GetFreeThug(IPlayerFacts player, HoodItem house) => player.Units.Keys
        .SelectMany(camp => Camp.Entries(player.Units[camp]).Where(entry =>
            !entry.IsGuard && Camp.Free(player.Units[camp], entry.Unit) > 0))
        .Select(entry => GetItem(entry.Unit))
        .FirstOrDefault(unit => unit?.sceneItemInfo.classType == SceneItemInfoClassTypes.Mob
            && FindGuardRefusal(house.Conf, house.Guards, unit.itemId) is null);

    /// <summary>
    /// The till is full when thugs are due, once. What is being built already is paid. Nobody is led to a school that is a building
    /// site, or to a mansion for which no builder is free: he would stand there until they have finished.
    /// </summary>
    bool CanBegin(TutorialStage stage, IPlayerFacts player) => stage switch
    {
        TutorialStage.ProductLab => GetLabs(player).Any() || GetItemByName("LAB_L1") is { } lab && CanPay(GetPrice(lab, player), player),
        TutorialStage.Mercs => !IsSite("pub01", player)
            && GetItemByName("MERC_1_L1") is { } goon && CanPay(GetPrice(goon, player), player),
        TutorialStage.Mansion => player.GetInstance("tc") is { } mansion
            && (mansion.IsUpgrading || player.GetStat(Stat.BuildersBusy) < Math.Max(1, player.GetStat(Stat.Builders))
                && mansion.Conf.nextMastery is { } next && CanPay(GetPrice(next, player), player)),
        TutorialStage.Thugs => !IsSite("am01", player) && (IsFirstTill("taco01", player)
            || GetItemByName("MOB_1_L1") is { } thug && CanPay(GetPrice(thug, player), player)),
        TutorialStage.Jobs => GetOpenJobs(player).Select(job => GetPresentJob(job, player))
            .Any(job => HasSquad(job, player) && job.missionConf!.staminaRequired <= player.GetStat(Stat.Stamina)),
        _ => true,
    };

    static bool IsSite(string house, IPlayerFacts player) => player.GetInstance(house) is { IsUpgrading: true };

    IEnumerable<HoodItem> GetLabs(IPlayerFacts player) => GetItemByName("LAB_L1") is { } lab ? player.GetInstances(lab.itemId) : [];
}
