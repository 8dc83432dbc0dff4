namespace Game;

/// <summary>
/// Interface elements that belong to items of the scene, such as signs above buildings. They are above
/// the scene and below all windows, follow the camera, and are sorted by the depth of their items.
/// </summary>
public sealed partial class SC_UIHelper : SceneHelper
{
    const float SortDelay = 1;

    readonly List<SIC_UIComponentBaseCtrl> _sceneUIInstances = [];
    Box _container = null!;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        _container = parent.App.Screen.Add(new Box { Name = "SceneUICanvas", Touchable = false });
        _container.Index = 0;
        var camera = CameraController.instance!;
        (camera.ScenePanCallback, camera.SceneZoomCallback) = (FollowPan, FollowZoom);
        parent.App.Screen.Resized += FollowZoom;
        AtlasManager.instance.OnAtlasUpdate += FollowRoofs;
        if (SceneOverlayManager.instance is { } layer) layer.OnFullScreenOverlay += OnCovered;
        FollowStatus();
        FollowDisplay();
        CreateLongTapIndicator();
    }

    public override void OnDestroy()
    {
        _container.Destroy();
        base.OnDestroy();
    }

    public T Create<T>(Template<T> template, SceneItemBaseCtrl item) where T : SIC_UIComponentBaseCtrl
    {
        var made = template.Create(_container);
        made.SetParent(item);
        RegisterNewSceneUIInstance(made);
        return made;
    }

    /// <summary>Shows a speech bubble above a thing.</summary>
    /// <inheritdoc cref="StreetTalkCtrl.Say"/>
    public StreetTalkCtrl Say(Thing speaker, string words, bool stays = false)
    {
        var said = Templates.StreetTalk.Create(_container);
        said.Say(speaker, words, stays);
        return said;
    }

    public void RegisterNewSceneUIInstance(SIC_UIComponentBaseCtrl widget)
    {
        if (!_sceneUIInstances.Contains(widget)) _sceneUIInstances.Add(widget);
        SortSceneUIComponents();
    }

    public void UnRegisterNewSceneUIInstance(SIC_UIComponentBaseCtrl widget) => _sceneUIInstances.Remove(widget);

    /// <summary>Called when a scene has been loaded and is about to be shown.</summary>
    public void OnLoadSceneComplete()
    {
        FollowZoom();
        showsStatus = false;
        if (parent.sceneMode == SceneModes.Play && !TutorialManager.instance.tutorialActive) CheckShowBuildingComponentsAll(true);
    }

    /// <summary>Sorts the elements after a delay, so that several changes in quick succession cause only one sort.</summary>
    public void SortSceneUIComponents() => parent.After(SortDelay, Sort, nameof(SortSceneUIComponents));

    void OnCovered(bool covers, ClosableWindowFullScreenCtrl window) => _container.Visible = !(covers && window.disableSceneUICamera);

    void Sort()
    {
        LookForCrowd();
        _sceneUIInstances.Sort(static (one, other) => DepthOf(one).CompareTo(DepthOf(other)));
        for (int i = 0; i < _sceneUIInstances.Count; i++) _sceneUIInstances[i].Node.Index = i;
    }

    static float DepthOf(SIC_UIComponentBaseCtrl widget) => widget.Parent?.EvalCornerDepth() ?? 0;

    /// <summary>Updates the positions when pictures have been loaded, because only then the height of a building is known.</summary>
    void FollowRoofs(string atlasName, string atlasKey) => FollowPan();

    void FollowPan()
    {
        foreach (var widget in _sceneUIInstances) widget.RePosition();
    }

    void FollowZoom()
    {
        foreach (var widget in _sceneUIInstances)
        {
            widget.ReScale();
            widget.RePosition(); // depends on the scale
        }
    }
}
