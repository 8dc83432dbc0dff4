namespace Game;

/// <summary>
/// A piece of the interface that belongs to an item of the scene: it stands over the item's roof wherever the camera looks.
/// The scene moves and scales all of them when the camera pans or zooms.
/// </summary>
public abstract class SIC_UIComponentBaseCtrl : Component<Box>
{
    /// <summary>Between these zooms it keeps its size; closer it grows, further away it shrinks.</summary>
    const float Near = 5, Far = 15;

    /// <summary>Units between the display and what hangs right below it.</summary>
    const float Gap = 2;

    SceneItemBaseCtrl _parent = null!;

    /// <summary>Null once it has been destroyed.</summary>
    public SceneItemBaseCtrl? Parent => _parent.OrNull();

    /// <summary>Units between the roof and its middle, or its lower edge.</summary>
    protected virtual float OverRoof => 0.4f;

    /// <summary>It does not hide the roof, however small that is.</summary>
    protected virtual bool StandsOnRoof => false;

    /// <summary>A tap on it is one on its item.</summary>
    public virtual bool IsPickable => false;

    /// <param name="at">In pixels from the middle of the screen.</param>
    public virtual bool Covers(Vector2 at) => Node.Seen.Contains(at);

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
        var (middle, camera) = (item.renderHelper.SeenCenter, CameraController.instance!.SceneCamera);
        Vector3 roof = camera.ToScreen(middle with { Y = height + OverRoof }), ground = camera.ToScreen(middle with { Y = 0 });
        Node.Offset = App.Screen.ToUnits(new(roof.X, roof.Y)) + new Vector2(0, StandsOnRoof ? Node.Size.Y * Node.Scale.X / 2 : 0);
        float under = SC_UIHelper.GetUnderPlates(Node) + Gap;
        bool isHouseSeen = under * App.Screen.PixelsPerUnit < roof.Y - ground.Y;
        if (under > 0 && isHouseSeen) Node.Offset -= new Vector2(0, under);
        Node.Visible = !SC_UIHelper.IsBehindDisplay(Node);
    }

    public virtual void ReScale()
    {
        float zoom = CameraController.instance!.GetCameraZoomFactor();
        Node.Scale = new(new Vector2(Math.Clamp(zoom, Near, Far) / zoom), 1);
    }

    public void Close() => Node.Destroy();

    protected override void OnDestroy() => SceneController.instance?.uiHelper.UnRegisterNewSceneUIInstance(this);
}
