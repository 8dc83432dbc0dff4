using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>What a job is about: it wears the job's mark, and whoever can run away does it when the job begins.</summary>
public sealed class SI_MissionHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>At its first mastery.</summary>
    public Items.ItemConf Job { get; } =
        Items.instance.GetItem(int.Parse(parent.data[ThingMark.TargetOf]!.Text!, CultureInfo.InvariantCulture))!;

    static SC_MissionHelper Jobs => SceneController.instance!.missionHelper;

    /// <summary>For whoever has a car.</summary>
    public Getaway Getaway { get; } = new(parent);

    public override void OnParentInit() => parent.After(0, ShowMark);

    /// <summary>As the player stands to it now.</summary>
    public void ShowMark()
    {
        if (!Jobs.IsBusy) parent.uiHelper.ShowMissionDetailsBar(true);
    }

    /// <summary>The player looks at it: everything that belongs to the job has a rim of light, and guns show how far they reach.</summary>
    public void OnSelectSceneItem(bool selected)
    {
        var scene = SceneController.instance!;
        string id = parent.data[ThingMark.TargetOf]!.Text!;
        foreach (var item in scene.itemsHelper.GetSceneItems())
        {
            if (item != parent && item.data[ThingMark.PartOf]?.Text != id || item.renderHelper.Thing is not { } thing) continue;
            (thing.Outline, thing.OutlineWidth) = (SI_RenderHelper.Chosen, selected ? 3 : 0);
        }
        Jobs.ShowRange(selected ? parent : null);
        if (!selected) return;
        parent.renderHelper.ShakeSelection();
        SC_MissionHelper.LookAt(parent);
    }

    public void OnStartMission()
    {
        if (parent.walkHelper is not { } legs || Getaway.Begin()) return;
        legs.speedOverride = -1;
        legs.SetRunMode(true);
        parent.aiHelper.SetWanderScene(true);
    }
}
