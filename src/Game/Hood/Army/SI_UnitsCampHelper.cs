using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Crew sleeps here. Whoever has just been trained walks over and goes in.</summary>
public sealed class SI_UnitsCampHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Seconds in which somebody is news.</summary>
    const long News = 5;

    readonly List<SceneItemBaseCtrl> _arriving = [];

    public override void OnParentInit()
    {
        if (SceneController.instance is { sceneMode: SceneModes.Play } scene) scene.trainingHelper.OnNewUnitTrained += OnNewUnitTrained;
    }

    public override void OnMoveSceneItemToBuffer()
    {
        SceneController.instance!.trainingHelper.OnNewUnitTrained -= OnNewUnitTrained;
        while (_arriving.Count > 0) GoIn(_arriving[^1]);
    }

    void OnNewUnitTrained(TrainedUnit trained)
    {
        if (trained.CampId != parent.instanceId || SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(trained.UnitId) is not { } conf) return;
        if (trained.Finished is not { } finished || (long)User.instance.Now() - finished > News) return; // he has been here for a while
        UIController.instance?.Flier($"{conf.locale.name} Ready", sound: "TAP_BELL");
        if (SceneController.instance.itemsHelper.GetSceneItem(trained.BuildingId)?.trainingHelper is not { } school) return;
        var from = school.GetTrainingUnitPosition();
        Json record = new() { ["i"] = conf.itemId.ToString(CultureInfo.InvariantCulture), ["x"] = from.X, ["z"] = from.Z, ["uid"] = parent.ownerId ?? "", ["ml"] = conf.masteryLevel };
        if (SceneController.instance.itemsHelper.AddSceneItem(record, null, null) is not { walkHelper: { } legs } unit) return;
        _arriving.Add(unit);
        unit.uiHelper.ShowFlier("<color=#8DF06A>Ready!</color>");
        legs.NextWalkFinishCallback = (_, _) => GoIn(unit);
        legs.WalkToItem(parent, new() { targetPositionType = TargetPositionType.RandomFrontEdge });
    }

    void GoIn(SceneItemBaseCtrl unit)
    {
        _arriving.Remove(unit);
        if (unit.IsAlive()) SceneController.instance!.itemsHelper.RemoveSceneItem(unit.instanceId);
    }
}
