using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The city on show, and the player who looks round in it.</summary>
public sealed partial class SC_MissionHelper
{
    const string VanId = "mob_van";

    SceneItemBaseCtrl? _lastSelection;
    RangeRingCtrl? _ring;

    /// <summary>The city whose scene was loaded last.</summary>
    public Items.ItemConf? currentMissionSetInfo { get; internal set; }

    /// <summary>In which the crew comes. Null outside of cities.</summary>
    public SceneItemBaseCtrl? mobVan => parent.itemsHelper.GetSceneItem(VanId);

    /// <param name="callback">Told null when the player may not go there; he has been told why.</param>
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

    /// <summary>Each city has an hour and a light of its own.</summary>
    internal PlaceInfo Place => new(
        Util.GetInt(_missionSetSceneData, [HoodField.Hour]) / 24f,
        Light: Color.TryParse(currentMissionSetInfo?.missionSetConf?.missionSceneColor, out var light) ? light : null);

    /// <summary>Houses and streets round the places of the jobs. Nobody walks through them.</summary>
    internal void BuildCity()
    {
        List<House> lots = [];
        for (int i = 0; _missionSetSceneData["lots"]?[i] is { } lot; i++) lots.Add(new("", Whole(lot[0]), Whole(lot[1]), Whole(lot[2])));
        var things = _missionSetSceneData["scene"]?[HoodField.Things];
        var police = things?.Keys.Select(id => things[id]!).Where(static thing => thing[ThingMark.IsPolice] is not null)
            .Select(static car => (Util.GetInt(car, ["x"]), Util.GetInt(car, ["z"]))).ToList() ?? [];
        var town = SurroundingsMainSceneCtrl.instance!.ShowCity(CityStyles.Of(currentMissionSetInfo!), lots, police);
        parent.grid.Follow(null);
        town.CloseWays(parent.grid);

        static int Whole(Json? number) => (int)(number?.Whole ?? 0);
    }

    /// <summary>The city is there: the crew waits in its van for the player's word.</summary>
    internal void OnCompleteLoadMissionSceneForMissions()
    {
        const float Near = 5, Seconds = 2;
        (_lastSelection, missionExecInfo) = (null, null);
        foreach (var item in parent.itemsHelper.GetSceneItems()) Settle(item);
        if (mobVan is not { } van) return;
        van.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Ready!</color>");
        van.PlaySound(van.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        van.vehicleHelper?.OpenDoors();
        van.vehicleHelper?.CloseDoors(Seconds);
        CameraController.instance!.ZoomTo(Near, Seconds);
        CameraController.instance.FocusToTarget(van, 1);
        Main.instance!.Run(ReportPending());
    }

    /// <summary>A tap on something in the city. While the player chooses where his people land, it means the ground there.</summary>
    /// <param name="item">Null for the ground: what is chosen is let go.</param>
    /// <param name="openMissionWindow">What the job is about.</param>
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

    /// <summary>A tap on the ground, while nobody fights: the van goes there.</summary>
    public void OnClickGround(CameraControllerEvent tap)
    {
        if (tap.point is not { } at) return;
        OnTapSceneItem(null);
        parent.particlesHelper.ApplyParticleEffect("RIPPLE_EFFECTS", at);
        if (mobVan is not { walkHelper: { } wheels } van) return;
        van.PlaySound(van.itemConf!.soundInfo.tapSoundAsset, targeted: false);
        wheels.WalkToPoint(Vector3.Clamp(at, SI_AIHelper.PLAYABLE_AREA_MIN, SI_AIHelper.PLAYABLE_AREA_MAX));
    }

    /// <summary>How far a gun reaches that is a job's target. Null for nothing.</summary>
    internal void ShowRange(SceneItemBaseCtrl? item)
    {
        _ring = _ring.OrNull() ?? parent.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl());
        _ring.Show(item);
    }

    /// <summary>Whoever walks about begins to. He has no reason to hurry yet, and the player wants to look at him.</summary>
    static void Settle(SceneItemBaseCtrl item)
    {
        const float Strolling = 75; // hundredths of a cell a second
        if (item.data[ThingMark.Walks]?.Text != "1") return;
        item.walkHelper!.speedOverride = Strolling;
        item.aiHelper.SetWanderScene(true);
    }

    static void CloseJobWindows()
    {
        MissionItemWindowCtrl.instance?.Close();
        MissionResultWindowCtrl.instance?.Close();
        foreach (var layer in (BaseWindowManager?[])[NotificationOverlayManager.instance, TutorialTopOverlayManager.instance])
            layer?.Node.Down<DealerMessageWindowCtrl>()?.Close(); // what somebody has said about it
    }

    /// <summary>The view moves so that it stands in the part that the job's window leaves free, with the mark over its roof.</summary>
    internal static void LookAt(SceneItemBaseCtrl target)
    {
        const float Seconds = 0.5f, Near = 6, Window = 0.18f; // of the screen's height, to the left
        const float Low = 2.5f; // a house of this height needs no more room above it
        float roof = MathF.Max(0, (target.renderHelper.Thing?.Look?.Height ?? 0) - Low);
        var (camera, aside) = (CameraController.instance!, Iso.OnGround(new(2 * Near * Window, roof / 2)));
        camera.ZoomTo(Near, Seconds);
        camera.FocusToPosition(target.GetTransformCenterPoint() + new Vector3(aside.X, 0, aside.Y), Seconds);
    }
}
