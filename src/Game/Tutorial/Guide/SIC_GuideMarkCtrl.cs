namespace Game;

/// <summary>Nothing that is seen: the place on a house where the guide's hand points.</summary>
public sealed class SIC_GuideMarkCtrl : SIC_UIComponentBaseCtrl
{
    public override void RePosition()
    {
        if (Parent is not { } item) return;
        float height = item.renderHelper.Thing?.Look?.Height ?? 0;
        var seen = CameraController.instance!.SceneCamera.ToScreen(item.GetTransformCenterPoint() with { Y = height * 0.4f });
        Node.Offset = App.Screen.ToUnits(new(seen.X, seen.Y));
    }
}
