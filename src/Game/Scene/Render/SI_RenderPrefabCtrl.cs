using Catalogue;

namespace Game;

/// <summary>A model that moves: somebody on his feet, or a car. What it plays follows from what its item does.</summary>
/// <param name="isLed">Somebody else moves it: it has one look, whatever its item does.</param>
public sealed class SI_RenderPrefabCtrl(string model, bool isLed = false) : Component<Thing>
{
    /// <summary>Pictures of a clip.</summary>
    const float Steps = 8;

    /// <summary>Of the clip, while somebody walks: his feet must not slide.</summary>
    const float TurnsPerCell = 1.1f;

    /// <summary>Degrees in a second.</summary>
    const float Turning = 500;

    SceneItemBaseCtrl? _parent;
    float _turnsPerSecond;
    bool _isPaused, _isStill, _endsLying, _isWalking;
    Vector3 _stood;

    /// <summary>Who and what is in a vehicle, as its looks are called; null for nobody.</summary>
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
        _parent = val;
        (Node.Name, Node.Heading) = (val.instanceId, val.GetAngle());
    }

    public void OnUpdateParentState()
    {
        if (isLed) Node.Look ??= App.Scene.Ask(model);
        if (isLed || GetParent() is not { } item) return;
        var state = item.state;
        if (state == SceneItemState.Walk && item.aiHelper.fpsScale > 1) state = SceneItemState.WalkRun;
        if (state == SceneItemState.Idle && item.renderHelper.IdleSpriteStats) state = SceneItemState.Idle2;
        string name = Load is not null ? $"{model}/{Load}" : LookOf(state);
        _isStill = IsInCrowd && state == SceneItemState.Idle;
        if (_isStill) Node.Phase = 0;
        (_endsLying, _isWalking, _stood) = (state == SceneItemState.Destroyed,
            state is SceneItemState.Walk or SceneItemState.WalkRun, item.Node.Position);
        _turnsPerSecond = FpsOf(item, state) / Steps / 2;
        if (name == Node.Look?.Name) return;
        Node.Look = App.Scene.Ask(name);
        Node.Phase = 0;
    }

    /// <summary>Fetches the pictures of all that it can do to others, and they to it.</summary>
    public void ExpectFight()
    {
        Expect(SceneItemState.Attack);
        Expect(SceneItemState.WalkRun);
        Expect(SceneItemState.Walk);
        Expect(SceneItemState.Destroyed);
    }

    public void Expect(SceneItemState state) => App.Scene.Ask(LookOf(state));

    public void Pause(bool isPaused) => _isPaused = isPaused;

    /// <summary>From its first picture.</summary>
    public void ResumeAnimationCycle() => Node.Phase = 0;

    protected override void OnUpdate()
    {
        if (_isPaused || GetParent() is not { } item) return;
        Node.Heading = Headings.Turn(Node.Heading, item.GetAngle(), Turning * App.Clock.Delta);
        if (isLed) return;
        if (_isWalking) Node.Phase += Vector3.Distance(_stood, item.Node.Position) * TurnsPerCell;
        else if (!_isStill) Node.Phase += App.Clock.Delta * _turnsPerSecond * item.aiHelper.fpsScale;
        _stood = item.Node.Position;
        if (_endsLying) Node.Phase = MathF.Min(Node.Phase, 1 - 1 / Steps);
    }

    /// <summary>Where a hundred fight, each has small pictures. On the workbench he is looked at from near.</summary>
    static bool IsInCrowd => SceneController.instance!.sceneMode is { IsFight: true } and not SceneModes.ExplotionCheck;

    string LookOf(SceneItemState state) => IsInCrowd ? SceneLooks.InFight(model, state) : SceneLooks.Of(model, state);

    /// <summary>Pictures in a second, as the configuration has them.</summary>
    public static float FpsOf(SceneItemBaseCtrl item, SceneItemState state) => item.itemConf!.prefabConf?.GetFps(ClipOf(state)) ?? 10;

    static string ClipOf(SceneItemState state) => state switch
    {
        SceneItemState.Walk or SceneItemState.WalkRun => "Walk",
        SceneItemState.Attack => "Attack",
        SceneItemState.Destroyed => "Death",
        _ => "Idle",
    };
}
