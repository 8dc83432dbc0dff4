namespace Game;

/// <summary>
/// A piece of the interface that belongs to an item of the scene: it stands over the item's roof wherever the camera looks.
/// The scene moves and scales all of them when the camera pans or zooms.
/// </summary>
public abstract class SIC_UIComponentBaseCtrl : Component<Box>
{
    /// <summary>Between these zooms it keeps its size; closer it grows, further away it shrinks.</summary>
    const float Near = 5, Far = 15;

    /// <summary>What the display covers of the screen: its upper edge, and there more where the player is.</summary>
    const float Display = 60, Player = 94, PlayerWidth = 254;

    /// <summary>
    /// At home it covers more: the shield and the builders stand below the money, a column of buttons at the left, and rows of them
    /// in the lower corners, each with a large one.
    /// </summary>
    const float Shield = 102, ShieldWidth = 226, Column = 436, ColumnWidth = 84,
        Large = 124, AttackWidth = 122, BuildWidth = 202, Small = 94, JobsWidth = 214, EditWidth = 374;

    SceneItemBaseCtrl _parent = null!;

    /// <summary>Null once it has been destroyed.</summary>
    public SceneItemBaseCtrl? Parent => _parent.OrNull();

    /// <summary>Units between the roof and its middle.</summary>
    protected virtual float OverRoof => 0.4f;

    /// <summary>A tap on it is one on its item.</summary>
    public virtual bool IsPickable => false;

    public virtual void SetParent(SceneItemBaseCtrl parent)
    {
        _parent = parent;
        ReScale();
        RePosition();
        After(0, RePosition); // then it knows how large it is
    }

    public virtual void RePosition()
    {
        if (Parent is not { } item) return;
        float height = item.renderHelper.Thing?.Look?.Height ?? 0;
        var seen = CameraController.instance!.SceneCamera.ToScreen(item.renderHelper.SeenCenter with { Y = height + OverRoof });
        Node.Offset = App.Screen.ToUnits(new(seen.X, seen.Y));
        Node.Visible = !IsCovered();
    }

    public virtual void ReScale()
    {
        float zoom = CameraController.instance!.GetCameraZoomFactor();
        Node.Scale = new(new Vector2(Math.Clamp(zoom, Near, Far) / zoom), 1);
    }

    public void Close() => Node.Destroy();

    /// <summary>Half a sign would peep out from behind the display.</summary>
    bool IsCovered()
    {
        Vector2 half = Node.Size * Node.Scale.X / 2, corner = App.Screen.ToUnits(App.Screen.Pixels) - half;
        var (left, right, above, below) = (corner.X + Node.Offset.X,
            corner.X - Node.Offset.X, corner.Y - Node.Offset.Y, corner.Y + Node.Offset.Y);
        if (above < (left < PlayerWidth ? Player : Display)) return true;
        return SceneController.instance!.sceneMode == SceneModes.Play
            && (above < Shield && right < ShieldWidth || above < Column && left < ColumnWidth
                || below < Large && (left < AttackWidth || right < BuildWidth)
                || below < Small && (left < JobsWidth || right < EditWidth));
    }

    protected override void OnDestroy() => SceneController.instance?.uiHelper.UnRegisterNewSceneUIInstance(this);
}
