namespace Game;

/// <summary>
/// Invisible control on a building, as a target for the tutorial's pointer. The building is highlighted while the pointer is there.
/// </summary>
public sealed class SIC_GuideMarkCtrl : SIC_UIComponentBaseCtrl
{
    /// <summary>
    /// Maximum size in interface units, and size relative to the building's
    /// width on the screen, so that it also fits slim buildings such as towers.
    /// </summary>
    const float Widest = 120, RelativeSize = 0.4f;

    MoveArrowsCtrl? _lot;
    bool _isLit;

    public override void RePosition()
    {
        if (Parent is not { } item) return;
        float height = item.renderHelper.Thing?.Height ?? 0;
        var middle = item.GetTransformCenterPoint() with { Y = height * 0.4f };
        Node.Offset = See(middle);
        var side = item.GetSize() / 2 * new Vector3(1, 0, -1);
        Node.Width = Node.Height = MathF.Min(Widest, MathF.Abs(See(middle + side).X - See(middle - side).X) * RelativeSize);
    }

    protected override void OnUpdate()
    {
        LightUp(TutorialWindowMessageItemCtrl.instance?.Target == Node);
        if (Parent is { walkHelper: not null }) RePosition(); // a job's target can walk
    }

    protected override void OnDestroy()
    {
        LightUp(false);
        base.OnDestroy();
    }

    void LightUp(bool isLit)
    {
        if (_isLit == isLit) return;
        _isLit = isLit;
        _lot.OrNull()?.Node.Destroy();
        if (Parent is not { } house || house.GetSelected()) return; // selected buildings are highlighted already
        house.renderHelper.OnSetSelected(isLit);
        if (!isLit) return;
        _lot = SceneController.instance!.SceneItemsContainer.Add(new Marks()).Attach(new MoveArrowsCtrl());
        _lot.Show([house]);
    }

    static Vector2 See(Vector3 point)
    {
        var seen = CameraController.instance!.SceneCamera.ToScreen(point);
        return App.Current.Screen.ToUnits(new(seen.X, seen.Y));
    }
}
