namespace Game;

/// <summary>Nothing that is seen: the place on a house where the guide's hand points.</summary>
public sealed class SIC_GuideMarkCtrl : SIC_UIComponentBaseCtrl
{
    /// <summary>Units, and how much of its ground a slim thing such as a tower takes.</summary>
    const float Widest = 120, Slim = 0.4f;

    public override void RePosition()
    {
        if (Parent is not { } item) return;
        float height = item.renderHelper.Thing?.Look?.Height ?? 0;
        var middle = item.GetTransformCenterPoint() with { Y = height * 0.4f };
        Node.Offset = See(middle);
        var side = item.GetSize() / 2 * new Vector3(1, 0, -1);
        Node.Width = Node.Height = MathF.Min(Widest, MathF.Abs(See(middle + side).X - See(middle - side).X) * Slim);
    }

    static Vector2 See(Vector3 point)
    {
        var seen = CameraController.instance!.SceneCamera.ToScreen(point);
        return App.Current.Screen.ToUnits(new(seen.X, seen.Y));
    }
}
