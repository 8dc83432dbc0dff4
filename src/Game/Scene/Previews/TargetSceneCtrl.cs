namespace Game;

/// <summary>
/// A small separate scene with its own camera, which is shown as a picture in windows. It is only active while it is shown.
/// </summary>
public class TargetSceneCtrl : Component<Diorama>
{
    protected TargetSceneOptions? _options;

    /// <summary>Plays the scene's animations. Null if it has none.</summary>
    public Animator? Animator => Node.Get<Animator>();

    public Camera SceneCamera => Node.Camera;

    public virtual void SetOptions(TargetSceneOptions? options) => _options = options;

    public virtual void TriggerAction(string action) => Animator?.Trigger(action);

    /// <summary>Called when the scene becomes active or inactive.</summary>
    public virtual void OnActivateScene(bool activate) { }
}

/// <summary>A preview scene in which the camera can move. Stores its initial position and rotation.</summary>
public class Full3DTargetSceneCtrl : TargetSceneCtrl
{
    protected Quaternion _cameraDefaultRotation;
    protected Vector3 _cameraDefaultPosition;

    protected override void OnCreate() => (_cameraDefaultRotation, _cameraDefaultPosition) = (SceneCamera.Rotation, SceneCamera.Position);
}

/// <summary>A preview scene with live models that is shown on a surface in the hood.</summary>
public sealed class SI_PrefabRenderPlaneTargetSceneCtrl : TargetSceneCtrl
{
    /// <summary>Distance in units between two of these scenes, so that they are not visible in each other's picture.</summary>
    const float Apart = 100;

    public Node SceneItemContainer => field ??= Node.Add(new Node { Name = "SceneItemContainer" });

    /// <summary>Adds a node without changing its position in the world.</summary>
    public void AddPrefabInstance(Node part) => part.MoveTo(SceneItemContainer, keepWorld: true);

    public void SetPositionIndex(int index) => Node.Position = Node.Position with { Z = index * Apart };
}
