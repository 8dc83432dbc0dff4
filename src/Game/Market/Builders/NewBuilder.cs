using Catalogue;

namespace Game;

/// <summary>Somebody has been hired: he strolls in, tells that he is there, and has a look round.</summary>
static class NewBuilder
{
    /// <summary>Cells from the mansion at which he comes into view.</summary>
    const int Away = 5;

    /// <summary>That the view goes along with him.</summary>
    const float Seconds = 4;

    public static void Arrive()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play } scene) return;
        if (scene.itemsHelper.GetSceneItem("tc") is not { } mansion) return;
        if (Items.instance.GetGroupItem("MISC_UNITS", "BUILDER") is not { } conf) return;
        var record = SC_ItemsHelper.RecordOf(conf.itemIdOrg, level: 0, mansion.GetPosition(), User.instance.userId);
        if (scene.itemsHelper.AddSceneItem(record, null, null) is not { } builder) return;
        builder.Node.Position = builder.aiHelper.FindRandomTargetBoundaryCell(mansion, Away);
        UIController.instance!.ShowFocusSceneItemWindow(builder.Node, Seconds, Seconds);
        builder.walkHelper!.NextWalkFinishCallback = static (_, builder) =>
        {
            builder.uiHelper.ShowCharacterMessage("<color=#1E9E4A>Where do I start?</color>");
            builder.aiHelper.SetWanderScene(true);
        };
        builder.walkHelper.WalkToItem(mansion, new() { targetPositionType = TargetPositionType.RandomFrontEdge });
    }
}
