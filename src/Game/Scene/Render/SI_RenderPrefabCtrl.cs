using Catalogue;

namespace Game;

/// <summary>A model that moves: somebody on his feet, or a car. What it plays follows from what its item does.</summary>
public sealed class SI_RenderPrefabCtrl(string model) : Component<Thing>
{
    /// <summary>Pictures of a clip.</summary>
    const float Steps = 8;

    /// <summary>Of the clip, while somebody walks.</summary>
    const float TurnsPerCell = 1.1f;

    SceneItemBaseCtrl? _parent;
    float _turnsPerSecond;
    bool _isPaused, _endsLying;

    public SceneItemBaseCtrl? GetParent() => _parent.OrNull();

    public void SetParent(SceneItemBaseCtrl val)
    {
        _parent = val;
        Node.Name = val.instanceId;
    }

    public void OnUpdateParentState()
    {
        if (GetParent() is not { } item) return;
        var state = item.state;
        if (state == SceneItemState.Walk && item.aiHelper.fpsScale > 1) state = SceneItemState.WalkRun;
        string name = SceneLooks.Of(model, state);
        if (name == Node.Look?.Name) return;
        Node.Look = App.Scene.Ask(name);
        Node.Phase = 0;
        _endsLying = state == SceneItemState.Destroyed;
        _turnsPerSecond = state is SceneItemState.Walk or SceneItemState.WalkRun ? item.itemConf!.aiConfig.speed / 100 * TurnsPerCell : (item.itemConf!.prefabConf?.GetFps(ClipOf(state)) ?? 10) / Steps / 2;
    }

    public void Pause(bool isPaused) => _isPaused = isPaused;

    /// <summary>From its first picture.</summary>
    public void ResumeAnimationCycle() => Node.Phase = 0;

    protected override void OnUpdate()
    {
        if (_isPaused) return;
        Node.Phase += App.Clock.Delta * _turnsPerSecond * (GetParent()?.aiHelper.fpsScale ?? 1);
        if (_endsLying) Node.Phase = MathF.Min(Node.Phase, 1 - 1 / Steps);
    }

    static string ClipOf(SceneItemState state) => state switch
    {
        SceneItemState.Walk or SceneItemState.WalkRun => "Walk",
        SceneItemState.Attack => "Attack",
        SceneItemState.Destroyed => "Death",
        _ => "Idle",
    };
}
