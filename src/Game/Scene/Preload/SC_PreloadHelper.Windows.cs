using Catalogue;

namespace Game;

public sealed partial class SC_PreloadHelper
{
    /// <summary>People of a gang who are seen on its photograph.</summary>
    const int Photographed = 5;

    /// <summary>
    /// The player is busy with a scene. Meanwhile those whom he will meet in windows are made ready: what the jobs here are about, the
    /// bosses on their list, himself, the market's host, his crew, which cheers after its next fight, his gang, and whoever else plays in
    /// this city.
    /// </summary>
    public void ForeseeWindows()
    {
        string[] crew = [.. parent.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: false)
            .Select(unit => parent.researchHelper.GetUnitConfCurrentMasteryLevel(unit.itemId)?.info.thumbUrl)
            .OfType<string>().Select(Assets.GetFileNameFromUrl).Distinct()];
        var targets = parent.itemsHelper.GetSceneItems().Where(static item => item.missionHelper is not null);
        PortraitShelf.instance.Foresee(targets.Select(static item => Job.LookOf(item.itemConf!)).Concat(BossListWidgetMapViewCtrl.Looks));
        Foresee([Bodies.Of(User.instance), "uncle-vin", .. crew], "idle");
        Foresee(crew, "victory");
        if (ClanStore.instance.GetClan(User.instance.info.clanId) is { } gang)
            Foresee(gang.members.list.Take(Photographed).Select(static member => Bodies.Of(member.user)), "idle", "wave");
        Foresee(crew, "death");
        Foresee((Items.instance.GetGroup("NPCS")?.AllItems() ?? []).Select(static face => face.info.thumbUrl).OfType<string>()
            .Select(Assets.GetFileNameFromUrl).Distinct(), "idle");
    }

    /// <summary>The player may open its windows next. They show it as it will be, or as it is.</summary>
    public void ForeseeWindowsOf(Items.ItemConf chosen) =>
        PortraitShelf.instance.Foresee(new[] { chosen.nextMastery, chosen }.Select(static level => level?.info.thumbUrl).OfType<string>()
            .Select(Assets.GetFileNameFromUrl), isNext: true);

    void Foresee(IEnumerable<string> looks, params ReadOnlySpan<string> clips)
    {
        string[] all = [.. looks];
        foreach (string clip in clips) foreach (string look in all) parent.App.ForeseenBodies.Enqueue((look, clip));
    }
}
