using Catalogue;

namespace Game;

public sealed partial class SC_PreloadHelper
{
    /// <summary>
    /// While the player is busy with the scene, prepares the models that windows will probably show next: targets of
    /// the jobs here, bosses, the player, the host of the market, the dealers and finds
    /// here, builders, the crew, gang members and the residents of the city.
    /// </summary>
    public void PrepareWindowPictures()
    {
        if (parent.sceneMode == SceneModes.Play) LoadRoom(Rooms.Market);
        string[] crew = [.. parent.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: false)
            .Select(unit => parent.researchHelper.GetUnitConfCurrentMasteryLevel(unit.itemId)?.info.thumbUrl)
            .OfType<string>().Select(Assets.GetFileNameFromUrl).Distinct()];
        var offers = parent.itemsHelper.GetSceneItems().Where(static item => SC_ItemsHelper.OfferOf(item) is not null)
            .ToLookup(static item => item.sceneDealsHelper is not null,
                static item => Assets.GetFileNameFromUrl(SC_ItemsHelper.OfferOf(item)!.info.thumbUrl ?? ""));
        var (dealers, finds) = (offers[true], offers[false]);
        var targets = parent.itemsHelper.GetSceneItems().Where(static item => item.missionHelper is not null);
        ModelPictureCache.instance.Prefetch(targets.Select(static item => Job.LookOf(item.itemConf!))
            .Concat(BossListWidgetMapViewCtrl.Looks));
        PreparePictures([PlayerModels.Of(User.instance), "uncle-vin", .. dealers, "builder", .. crew], "idle");
        PreparePictures(dealers, "wave");
        PreparePictures(finds, "");
        PreparePictures(crew, "victory");
        if (ClanStore.instance.GetClan(User.instance.info.clanId) is { } gang)
            PreparePictures(ClanViewContainerCtrl.ChooseModels(ClanViewContainerCtrl.GetMembersByLevel(gang)), "idle", "wave");
        PreparePictures(crew, "death");
        PreparePictures((Items.instance.GetGroup("NPCS")?.AllItems() ?? []).Select(static face => face.info.thumbUrl).OfType<string>()
            .Select(Assets.GetFileNameFromUrl).Distinct(), "idle");
    }

    /// <summary>Prepares the pictures for the windows of a selected item, both for its next and its current level.</summary>
    public void PrepareWindowPicturesOf(Items.ItemConf chosen)
    {
        LoadRoom(Rooms.Market);
        LoadRoom(Rooms.Of(chosen.sceneItemInfo.classType));
        ModelPictureCache.instance.Prefetch(new[] { chosen.nextMastery, chosen }.Select(static level => level?.info.thumbUrl)
            .OfType<string>().Select(Assets.GetFileNameFromUrl), isNext: true);
    }

    /// <summary>
    /// Loads a backdrop in advance, because a page is dark until its backdrop is there. It is then treated like that of a closed page.
    /// </summary>
    static void LoadRoom(string room)
    {
        string url = Items.instance.GetImageAssetUrl(room);
        Assets.GetTexture(url, _ => PictureUsage.instance.IncrUsageCount(url, 0, canUnload: false));
    }

    void PreparePictures(IEnumerable<string> looks, params ReadOnlySpan<string> clips)
    {
        string[] all = [.. looks];
        foreach (string clip in clips) foreach (string look in all) parent.App.ForeseenBodies.Enqueue((look, clip));
    }
}
