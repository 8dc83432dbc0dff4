using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The target of a job. It has a mark above it, and flees at the start of the job if it can walk.</summary>
public sealed class SI_MissionHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>The job at its first level.</summary>
    public Items.ItemConf Job { get; } =
        Items.instance.GetItem(int.Parse(parent.data[ThingMark.TargetOf]!.Text!, CultureInfo.InvariantCulture))!;

    static SC_MissionHelper Jobs => SceneController.instance!.missionHelper;

    /// <summary>Only used if the target has a car.</summary>
    public Getaway Getaway { get; } = new(parent);

    public override void OnParentInit() => parent.After(0, ShowMark);

    /// <summary>Shows the mark with the player's current progress, except during a job.</summary>
    public void ShowMark()
    {
        if (!Jobs.IsBusy) parent.uiHelper.ShowMissionDetailsBar(true);
    }

    /// <summary>
    /// Called when the player selects or deselects the target. Outlines everything that belongs to the job, and shows the range of guns.
    /// </summary>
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
