namespace Game;

/// <summary>
/// Interface element that stays above the roof of an item. <see cref="SC_UIHelper"/>
/// updates the positions and sizes of all elements when the camera moves.
/// </summary>
public abstract class SIC_UIComponentBaseCtrl : Component<Box>
{
    /// <summary>
    /// Between these zoom factors, the element keeps its size. If the camera
    /// is closer, the element grows; if it is further away, it shrinks.
    /// </summary>
    const float Near = 5, Far = 15;

    /// <summary>Interface units between the display's plates and an element directly below them.</summary>
    const float Gap = 2;

    SceneItemBaseCtrl _parent = null!;
    Tween? _fading;

    /// <summary>Null if the item was destroyed.</summary>
    public SceneItemBaseCtrl? Parent => _parent.OrNull();

    /// <summary>
    /// Height of the element's centre above the roof, in units of the scene. If
    /// <see cref="StandsOnRoof"/> is true, this is the height of its lower edge.
    /// </summary>
    protected virtual float OverRoof => 0.4f;

    /// <summary>True if the element is placed completely above the roof, so that it does not cover small items.</summary>
    protected virtual bool StandsOnRoof => false;

    /// <summary>
    /// Height in interface units of another element that this one must not cover. Unlike
    /// <see cref="OverRoof"/>, this distance does not shrink with the scene when the camera zooms out.
    /// </summary>
    protected virtual float RoomBelow => 0;

    /// <summary>Interface units by which the content extends beyond the upper edge of the element.</summary>
    protected virtual float Overhang => 0;

    /// <summary>If true, a tap on the element counts as a tap on its item.</summary>
    public virtual bool IsPickable => false;

    /// <param name="at">Position in pixels, relative to the centre of the screen.</param>
    public virtual bool Covers(Vector2 at) => Node.Seen.Contains(at);

    public virtual void SetParent(SceneItemBaseCtrl parent)
    {
        _parent = parent;
        ReScale();
        PlaceNow();
        After(0, RePosition); // content that is added now can change the size
    }

    /// <summary>Updates the size and the position, so that the element is not drawn in the wrong place for one frame.</summary>
    protected void PlaceNow()
    {
        Node.LayoutNow();
        RePosition();
    }

    public virtual void RePosition()
    {
        if (Parent is not { } item) return;
        var (thing, camera) = (item.renderHelper.Thing, CameraController.instance!);
        float lift = thing?.Lift ?? 0, height = thing?.Height ?? 0;
        // units are not drawn in the centre of their cell
        var middle = item.walkHelper is not null && thing is not null ? thing.WorldPosition : item.renderHelper.SeenCenter;
        var (roof, ground) =
            (camera.ToSteadyScreen(middle with { Y = lift + height + OverRoof }), camera.ToSteadyScreen(middle with { Y = lift }));
        float raised = RoomBelow + (StandsOnRoof ? Node.Size.Y / 2 : 0);
        Node.Offset = App.Screen.ToUnits(new(roof.X, roof.Y)) + new Vector2(0, raised * Node.Scale.Y);
        float under = SC_UIHelper.GetPlateOverlap(Node, Overhang) + Gap;
        bool isHouseSeen = (under - Overhang * Node.Scale.Y) * App.Screen.PixelsPerUnit < roof.Y - ground.Y;
        if (under > 0 && isHouseSeen) Node.Offset -= new Vector2(0, under);
        bool wasVisible = Node.Visible;
        Node.Visible = !SC_UIHelper.IsBehindDisplay(Node, Overhang);
        if (Node.Visible && !wasVisible) FadeIn();
    }

    public virtual void ReScale()
    {
        float zoom = CameraController.instance!.GetCameraZoomFactor();
        Node.Scale = new(new Vector2(Math.Clamp(zoom, Near, Far) / zoom), 1);
    }

    public void Close() => Node.Destroy();

    protected override void OnDestroy() => SceneController.instance?.uiHelper.UnRegisterNewSceneUIInstance(this);

    /// <summary>Keeps the element from flashing in the gaps between the buttons of the display while the camera moves.</summary>
    protected void FadeIn()
    {
        const float Seconds = 0.25f;
        _fading?.Cancel();
        Node.Alpha = 0;
        _fading = Tween(0, 1, Seconds, alpha => Node.Alpha = alpha, Ease.QuadIn);
    }
}
