using Catalogue;

namespace Game;

/// <summary>Turns a ruin back into a building, with a builder, scaffolding and a progress bar.</summary>
public sealed class SIC_RepairProgressCtrl : SIC_UIComponentBaseCtrl
{
    /// <summary>Duration of the repair, and of the chime at its end. Repairs that end meanwhile are silent.</summary>
    const float Seconds = 2, Chime = 1.2f;

    Thing? _builder;

    [Part] public Bar ProgressBar;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        parent.renderHelper.PreloadScaffolding();
        parent.particleHelper.ApplyParticle("BUILD_DUST", Seconds);
        SoundController.instance.PlaySceneSound("BUILD_SPARKS", parent.Node);
        var room = parent.renderHelper.Thing!.HalfSize;
        _builder = parent.renderHelper.OriginPoint.Add(new Thing
        {
            Look = App.Scene.Ask("builder/attack"), HalfSize = new(0.14f), Moves = true,
            Position = new(room.X / 2, 0, room.Y + 0.4f), Heading = 225,
        });
        Tween(0, 1, Seconds, progress => ProgressBar.Filled = progress).Then(Finish);
        After(Seconds / 2, () => Parent?.renderHelper.ShowScaffolding(Seconds / 2));
    }

    protected override void OnUpdate()
    {
        const float Blows = 1.3f; // per second
        if (Parent is { state: not SceneItemState.Destroyed } house) house.uiHelper.ShowRepairProgress(false); // an upgrade has begun
        else if (_builder is not null) _builder.Phase += App.Clock.Delta * Blows;
    }

    protected override void OnDestroy()
    {
        _builder.OrNull()?.Destroy();
        base.OnDestroy();
    }

    void Finish()
    {
        if (Parent is not { } house) return;
        house.SetState(SceneItemState.Idle);
        house.uiHelper.RefreshStatus();
        house.stageHelper?.SelectAgain();
        SoundController.instance.PlaySceneSound("BUILD_SUCCESS", house.Node, Chime);
        house.particleHelper.ApplyParticles(["BUILD_STARS", "BUILD_CLOUD"]);
        house.renderHelper.ShakeSelection();
        house.uiHelper.ShowRepairProgress(false);
    }
}
