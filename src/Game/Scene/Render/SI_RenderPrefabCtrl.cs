using Catalogue;

namespace Game;

/// <summary>An animated model of a person or a vehicle. The animation depends on the state of the item.</summary>
/// <param name="isLed">If true, other code controls the animation, and the look does not depend on the state of the item.</param>
public sealed class SI_RenderPrefabCtrl(string model, bool isLed = false) : Component<Thing>
{
    /// <summary>Number of pictures in an animation.</summary>
    const float Steps = 8;

    /// <summary>
    /// Repetitions of the walking animation per cell. Must match the length of the steps, otherwise the feet would slide.
    /// </summary>
    const float TurnsPerCell = 1.1f;

    /// <summary>Degrees per second at which the model turns, normally and while it runs.</summary>
    const float Turning = 500, TurningInRun = 1200;

    /// <summary>
    /// Number of frames until a model starts or stops walking. Often the item changes its state back in the
    /// next frame, for example at a corner of a patrol. The animation would then restart each time.
    /// </summary>
    const int FramesToStep = 3;

    SceneItemBaseCtrl? _parent;
    SceneItemState? _shown; // null for a new item
    int _framesLeft; // until the present state is shown; 0 if it already is
    float _turnsPerSecond;
    bool _isPaused, _isStill, _endsLying, _isWalking;
    Vector3 _stood;

    /// <summary>True if the animation of the attack is only played once for each round of shots.</summary>
    bool _strikesOnce;

    /// <summary>True after this animation, until the next round begins.</summary>
    bool _isReloading;

    /// <summary>People and objects in a vehicle, by the name of their look; null for an empty vehicle.</summary>
    public string? Load
    {
        get;
        set
        {
            field = value;
            OnUpdateParentState();
        }
    }

    public SceneItemBaseCtrl? GetParent() => _parent.OrNull();

    public void SetParent(SceneItemBaseCtrl val)
    {
        if (val == _parent) return;
        (_parent, _shown) = (val, null);
        (Node.Name, Node.Heading) = (val.instanceId, val.GetAngle());
    }

    public void OnUpdateParentState()
    {
        bool startsOrStops = (_shown, GetParent()?.state)
            is (SceneItemState.Idle, SceneItemState.Walk) or (SceneItemState.Walk, SceneItemState.Idle);
        if (!startsOrStops) ShowState();
        else if (_framesLeft == 0) _framesLeft = FramesToStep;
    }

    /// <summary>Shows the item's current state immediately if this is still pending.</summary>
    public void ShowPendingState()
    {
        if (_framesLeft > 0) ShowState();
    }

    void ShowState()
    {
        _framesLeft = 0;
        if (isLed) Node.Look ??= App.Scene.Ask(model);
        if (isLed || GetParent() is not { } item) return;
        var state = item.state;
        _shown = state;
        if (state == SceneItemState.Walk && item.aiHelper.fpsScale > 1 || item is { IsAttacking: true, renderHelper.IsStepping: true })
            state = SceneItemState.WalkRun;
        if (state == SceneItemState.Idle && item.renderHelper.IdleSpriteStats) state = SceneItemState.Idle2;
        string name = Load is not null ? $"{model}/{Load}" : LookOf(state);
        _isStill = IsInCrowd && state == SceneItemState.Idle;
        if (_isStill) Node.Phase = 0;
        (_endsLying, _isWalking, _stood) = (state == SceneItemState.Destroyed,
            state is SceneItemState.Walk or SceneItemState.WalkRun, item.renderHelper.SeenCenter);
        _strikesOnce = IsInCrowd && state != SceneItemState.WalkRun && item is { IsAttacking: true, itemConf.aiConfig.hoverHeight: <= 0 };
        _turnsPerSecond = FpsOf(item, state) / Steps / 2;
        if (name == Node.Look?.Name) return;
        Node.Look = App.Scene.Ask(name);
        ResumeAnimationCycle();
    }

    /// <summary>Requests the pictures of all animations that the unit needs in a fight.</summary>
    public void RequestFightPictures()
    {
        RequestPictures(SceneItemState.Attack);
        RequestPictures(SceneItemState.WalkRun);
        RequestPictures(SceneItemState.Walk);
        RequestPictures(SceneItemState.Destroyed);
    }

    public void RequestPictures(SceneItemState state) => App.Scene.Ask(LookOf(state));

    public void Pause(bool isPaused) => _isPaused = isPaused;

    /// <summary>Restarts the animation.</summary>
    public void ResumeAnimationCycle() => (Node.Phase, _isReloading) = (0, false);

    protected override void OnUpdate()
    {
        if (_isPaused || GetParent() is not { } item) return;
        if (_framesLeft > 0 && --_framesLeft == 0) ShowState();
        var way = item.renderHelper.SeenCenter - _stood;
        Node.Heading = Headings.Turn(Node.Heading, HeadingOf(item, way),
            (_isWalking && item.aiHelper.fpsScale > 1 ? TurningInRun : Turning) * App.Clock.Delta);
        if (isLed) return;
        if (_isWalking) Node.Phase += way.Length() * TurnsPerCell;
        else if (!_isStill && !_isReloading) Node.Phase += App.Clock.Delta * _turnsPerSecond * item.aiHelper.fpsScale;
        if (_strikesOnce && Node.Phase >= 1) (Node.Phase, _isReloading) = (0, true);
        _stood = item.renderHelper.SeenCenter;
        if (_endsLying) Node.Phase = MathF.Min(Node.Phase, 1 - 1 / Steps);
    }

    /// <summary>
    /// Returns the direction in which the model should look. In a crowd, people look to where they are seen to go.
    /// This differs from their path while they move aside, and from the direction of their target until they have reached their place.
    /// </summary>
    float HeadingOf(SceneItemBaseCtrl item, Vector3 way)
    {
        const float Least = 0.001f, Last = 0.35f; // in cells: movement per frame, and the end of the way, on which they turn to the target
        if (!IsInCrowd || item.vehicleHelper is not null || way.Length() < Least) return item.GetAngle();
        var render = item.renderHelper;
        bool goes = item.state == SceneItemState.Walk
            || render.IsStepping && Vector3.Distance(render.SeenCenter, render.StandingCenter) > Last;
        return goes ? Headings.Of(new(way.X, way.Z)) : item.GetAngle();
    }

    /// <summary>
    /// True if there may be hundreds of units, for which smaller pictures are
    /// used. False in the test scene, where units are viewed from close by.
    /// </summary>
    static bool IsInCrowd => SceneController.instance!.sceneMode is { IsFight: true } and not SceneModes.ExplotionCheck;

    /// <summary>
    /// In a crowd, waiting units need no pictures of their own: fighters stand in
    /// the first picture of their attack, and those who never attack in that of their walk.
    /// </summary>
    string LookOf(SceneItemState state)
    {
        if (!IsInCrowd) return SceneLooks.Of(model, state);
        if (state == SceneItemState.Idle)
            state = GetParent()?.itemConf!.aiConfig.isAttackUnit == false ? SceneItemState.Walk : SceneItemState.Attack;
        return SceneLooks.InFight(model, state);
    }

    /// <summary>Returns the configured speed of an animation in pictures per second.</summary>
    public static float FpsOf(SceneItemBaseCtrl item, SceneItemState state) => item.itemConf!.prefabConf?.GetFps(ClipOf(state)) ?? 10;

    static string ClipOf(SceneItemState state) => state switch
    {
        SceneItemState.Walk or SceneItemState.WalkRun => "Walk",
        SceneItemState.Attack => "Attack",
        SceneItemState.Destroyed => "Death",
        _ => "Idle",
    };
}
