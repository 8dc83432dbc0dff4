using Catalogue;

namespace Game;

/// <summary>Shows a new builder, who walks to the mansion, says something and then wanders around the hood.</summary>
static class NewBuilder
{
    /// <summary>Distance from the mansion at which the builder appears, in cells.</summary>
    const int StartDistance = 5;

    /// <summary>Number of seconds for which the camera follows the builder.</summary>
    const float Seconds = 4;

    public static void Arrive()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene) return;
        if (scene.itemsHelper.GetSceneItem("tc") is not { } mansion) return;
        if (Items.instance.GetGroupItem("MISC_UNITS", "BUILDER") is not { } conf) return;
        var record = SC_ItemsHelper.CreateItemData(conf.itemIdOrg, level: 0, mansion.GetPosition(), User.instance.userId);
        if (scene.itemsHelper.AddSceneItem(record, null, null) is not { } builder) return;
        builder.Node.Position = builder.aiHelper.FindRandomTargetBoundaryCell(mansion, StartDistance);
        UIController.instance!.ShowFocusSceneItemWindow(builder.Node, Seconds, Seconds);
        builder.walkHelper!.NextWalkFinishCallback = static (_, builder) =>
        {
            builder.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Where do I start?</color>");
            builder.aiHelper.SetWanderScene(true);
        };
        builder.walkHelper.WalkToItem(mansion, new() { targetPositionType = TargetPositionType.RandomFrontEdge });
    }
}
