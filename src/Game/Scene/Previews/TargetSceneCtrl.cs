namespace Game;

/// <summary>A preview scene: a small scene of its own with its own camera, which pictures in windows show while it is active.</summary>
public class TargetSceneCtrl : Component<Diorama>
{
    protected TargetSceneOptions? _options;

    /// <summary>Moves what is in it; null when nothing does.</summary>
    public Animator? Animator => Node.Get<Animator>();

    public Camera SceneCamera => Node.Camera;

    public virtual void SetOptions(TargetSceneOptions? options) => _options = options;

    public virtual void TriggerAction(string action) => Animator?.Trigger(action);

    /// <summary>It begins or ends to be shown.</summary>
    public virtual void OnActivateScene(bool activate) { }
}

/// <summary>A room to look around in. It remembers how the camera stood at first.</summary>
public class Full3DTargetSceneCtrl : TargetSceneCtrl
{
    protected Quaternion _cameraDefaultRotation;
    protected Vector3 _cameraDefaultPosition;

    protected override void OnCreate() => (_cameraDefaultRotation, _cameraDefaultPosition) = (SceneCamera.Rotation, SceneCamera.Position);
}

/// <summary>What a surface in the hood shows that is no photograph but a live model.</summary>
public sealed class SI_PrefabRenderPlaneTargetSceneCtrl : TargetSceneCtrl
{
    /// <summary>Units between two of them, so that none is seen in another's picture.</summary>
    const float Apart = 100;

    public Node SceneItemContainer => field ??= Node.Add(new Node { Name = "SceneItemContainer" });

    /// <summary>It stays where it is in the world.</summary>
    public void AddPrefabInstance(Node part) => part.MoveTo(SceneItemContainer, keepWorld: true);

    public void SetPositionIndex(int index) => Node.Position = Node.Position with { Z = index * Apart };
}
