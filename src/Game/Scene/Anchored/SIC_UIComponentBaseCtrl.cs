namespace Game;

/// <summary>
/// A piece of the interface that belongs to an item of the scene: it stands over the item's roof wherever the camera looks.
/// The scene moves and scales all of them when the camera pans or zooms.
/// </summary>
public abstract class SIC_UIComponentBaseCtrl : Component<Box>
{
    /// <summary>Between these zooms it keeps its size; closer it grows, further away it shrinks.</summary>
    const float Near = 5, Far = 15;

    /// <summary>Units between the roof and its middle.</summary>
    const float OverRoof = 0.4f;

    /// <summary>Of the screen: the display covers so much above, more where the player is, and half a sign would peep out below it.</summary>
    const float Display = 66, Player = 112, PlayerWidth = 270;

    SceneItemBaseCtrl _parent = null!;

    /// <summary>Null once it has been destroyed.</summary>
    public SceneItemBaseCtrl? Parent => _parent.OrNull();

    /// <summary>A tap on it is one on its item.</summary>
    public virtual bool IsPickable => false;

    public virtual void SetParent(SceneItemBaseCtrl parent)
    {
        _parent = parent;
        ReScale();
        RePosition();
    }

    public virtual void RePosition()
    {
        if (Parent is not { } item) return;
        float height = item.renderHelper.Thing?.Look?.Height ?? 0;
        var seen = CameraController.instance!.SceneCamera.ToScreen(item.GetTransformCenterPoint() with { Y = height + OverRoof });
        Node.Offset = App.Screen.ToUnits(new(seen.X, seen.Y));
        var corner = App.Screen.ToUnits(App.Screen.Pixels);
        Node.Visible = corner.Y - Node.Offset.Y > (Node.Offset.X + corner.X < PlayerWidth ? Player : Display);
    }

    public void ReScale()
    {
        float zoom = CameraController.instance!.GetCameraZoomFactor();
        Node.Scale = new(new Vector2(Math.Clamp(zoom, Near, Far) / zoom), 1);
    }

    public void Close() => Node.Destroy();

    protected override void OnDestroy() => SceneController.instance?.uiHelper.UnRegisterNewSceneUIInstance(this);
}
