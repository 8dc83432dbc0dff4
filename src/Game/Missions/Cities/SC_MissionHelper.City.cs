using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The city that is shown, and what the player does there between two jobs.</summary>
public sealed partial class SC_MissionHelper
{
    const string VanId = "mob_van";

    SceneItemBaseCtrl? _lastSelection;
    RangeRingCtrl? _ring;

    /// <summary>The city whose scene was loaded last.</summary>
    public Items.ItemConf? currentMissionSetInfo { get; internal set; }

    /// <summary>The van in which the player's units arrive. Null outside of cities.</summary>
    public SceneItemBaseCtrl? mobVan => parent.itemsHelper.GetSceneItem(VanId);

    /// <param name="callback">Receives the scene of the city, or null if the player cannot go there. The player is told the reason.</param>
    public void FetchMissionSceneForMission(Items.ItemConf city, Action<Json?> callback, string? testUserId = null)
    {
        Dictionary<string, string?> which = new() { ["msid"] = city.itemId.ToString(CultureInfo.InvariantCulture) };
        if (testUserId is not null) which["_tsuid"] = testUserId;
        IO.Api("missions/get_mission_scene", which, reply =>
        {
            if (reply.IsAccepted) currentMissionSetInfo = city;
            else IOErrors.ShowError(reply.json);
            callback(reply.IsAccepted ? _missionSetSceneData["scene"] : null);
        }, IORequestOptions.Signed);
    }

    /// <summary>Time of day and colour of the light, which are different in each city.</summary>
    internal PlaceInfo Place => new(
        Util.GetInt(_missionSetSceneData, [HoodField.Hour]) / 24f,
        Light: Color.TryParse(currentMissionSetInfo?.missionSetConf?.missionSceneColor, out var light) ? light : null);

    /// <summary>Adds houses and streets around the places of the jobs. The houses are obstacles for units.</summary>
    internal void BuildCity()
    {
        List<House> lots = [];
        for (int i = 0; _missionSetSceneData["lots"]?[i] is { } lot; i++) lots.Add(new("", Whole(lot[0]), Whole(lot[1]), Whole(lot[2])));
        var things = _missionSetSceneData["scene"]?[HoodField.Things];
        var police = things?.Keys.Select(id => things[id]!).Where(static thing => thing[ThingMark.IsPolice] is not null)
            .Select(static car => (Util.GetInt(car, ["x"]), Util.GetInt(car, ["z"]))).ToList() ?? [];
        var town = SurroundingsMainSceneCtrl.instance!.ShowCity(CityStyles.Of(currentMissionSetInfo!), lots, police);
        parent.grid.SetGround(null);
        town.CloseWays(parent.grid);

        static int Whole(Json? number) => (int)(number?.Whole ?? 0);
    }

    /// <summary>Prepares the city as soon as the player sees it.</summary>
    internal void OnCompleteLoadMissionSceneForMissions()
    {
        const float Near = 5, Seconds = 2, Covered = 0.5f; // Covered: until the doors of the transition are open
        (_lastSelection, missionExecInfo) = (null, null);
        foreach (var item in parent.itemsHelper.GetSceneItems()) StartWandering(item);
        if (mobVan is not { } van) return;
        van.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Ready!</color>");
        van.PlaySound(van.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        van.After(Covered, () =>
        {
            van.vehicleHelper?.OpenDoors();
            van.vehicleHelper?.CloseDoors(Seconds - Covered);
        });
        CameraController.instance!.ZoomTo(Near, Seconds);
        CameraController.instance.FocusToTarget(van, 1);
        Main.instance!.Run(ReportPending());
    }

    /// <summary>Selects an item and shows its job.</summary>
    /// <param name="item">Null to clear the selection.</param>
    /// <param name="openMissionWindow">False to select the item without showing its job.</param>
    public void OnTapSceneItem(SceneItemBaseCtrl? item, bool openMissionWindow = true)
    {
        if (item == _lastSelection.OrNull() && item is not null) return;
        _lastSelection.OrNull()?.missionHelper?.OnSelectSceneItem(false);
        _lastSelection = null;
        CloseJobWindows();
        if (item?.missionHelper is not { } target) return;
        Choose(item);
        if (!openMissionWindow) return;
        UIController.ShowMissionItemWindow(item);
        TellTip(target.Job);
    }

    /// <summary>Selects the target of a job and moves the view there.</summary>
    void Choose(SceneItemBaseCtrl target)
    {
        _lastSelection = target;
        target.missionHelper!.OnSelectSceneItem(true);
    }

    /// <summary>Drives the van to the place that the player has tapped.</summary>
    public void OnClickGround(CameraControllerEvent tap)
    {
        if (tap.point is not { } at) return;
        OnTapSceneItem(null);
        parent.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", at);
        if (mobVan is not { walkHelper: { } wheels } van) return;
        van.PlaySound(van.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        van.vehicleHelper!.BrakeOnArrival();
        wheels.WalkToPoint(Vector3.Clamp(at, SI_AIHelper.PLAYABLE_AREA_MIN, SI_AIHelper.PLAYABLE_AREA_MAX));
    }

    /// <summary>Shows the range of a gun that is the target of a job; null hides it.</summary>
    internal void ShowRange(SceneItemBaseCtrl? item)
    {
        _ring = _ring.OrNull() ?? parent.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl());
        _ring.Show(item);
    }

    /// <summary>Makes a unit walk around if the city's data says so, slowly enough for the player to look at it.</summary>
    static void StartWandering(SceneItemBaseCtrl item)
    {
        const float Strolling = 75; // hundredths of a cell per second
        if (item.data[ThingMark.Walks]?.Text != "1") return;
        item.walkHelper!.speedOverride = Strolling;
        item.aiHelper.SetWanderScene(true);
    }

    static void CloseJobWindows()
    {
        MissionItemWindowCtrl.instance?.Close();
        MissionResultWindowCtrl.instance?.Close();
        foreach (var layer in (BaseWindowManager?[])[NotificationOverlayManager.instance, TutorialTopOverlayManager.instance])
            layer?.Node.Down<DealerMessageWindowCtrl>()?.Close(); // messages about the job
    }

    /// <summary>Moves the camera so that the target and the mark above it are visible beside the window of the job.</summary>
    internal static void LookAt(SceneItemBaseCtrl target)
    {
        const float Seconds = 0.5f, Near = 6, Window = 0.18f; // Window: shift to the left, as a part of the screen's height
        const float Low = 2.5f; // buildings up to this height need no extra space above them
        float roof = MathF.Max(0, (target.renderHelper.Thing?.Look?.Height ?? 0) - Low);
        var (camera, aside) = (CameraController.instance!, Iso.OnGround(new(2 * Near * Window, roof / 2)));
        camera.ZoomTo(Near, Seconds);
        camera.FocusToPosition(target.GetTransformCenterPoint() + new Vector3(aside.X, 0, aside.Y), Seconds);
    }
}
