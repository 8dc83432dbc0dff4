using Catalogue;

namespace Game;

/// <summary>A boat or plane that shows its operator on board.</summary>
public abstract class SI_MachineHelperBase(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Size of the ring around the vehicle, relative to the ring of a person, and opacity of the ring.</summary>
    const float RingSize = 3, Light = 0.6f;

    SceneItemBaseCtrl? _onTopUnit;
    string? _figure;

    public SceneItemBaseCtrl Item => parent;

    /// <summary>Suffix of the vehicle's look with cargo.</summary>
    protected abstract string Cargo { get; }

    /// <summary>Look of the vehicle without an operator; null for the standard look of the item.</summary>
    protected virtual string? LookWithoutOperator => null;

    /// <summary>Value of <see cref="Thing.Ahead"/> while the vehicle is on its way.</summary>
    protected virtual float DrivingAhead => 0;

    public bool HasCargo { get; set { field = value; ShowLoad(); } }

    /// <summary>Returns the operator on board; null if there is none.</summary>
    public SceneItemBaseCtrl? GetOnTopUnit() => _onTopUnit.OrNull();

    /// <param name="unit">Null if the operator has left.</param>
    public void SetOnTopUnit(SceneItemBaseCtrl? unit)
    {
        _onTopUnit = unit;
        SetPilot(unit?.itemConf);
    }

    /// <summary>Shows a person on board who does not need to exist as a unit in the scene.</summary>
    public void SetPilot(Items.ItemConf? unit)
    {
        _figure = unit?.prefabDataLinks?.names[SceneItemState.Idle][0];
        ShowLoad();
    }

    /// <summary>Stops the vehicle at this position.</summary>
    /// <param name="heading">In degrees.</param>
    public void Park(Vector3 at, float heading)
    {
        SoundController.instance.StopSceneSound(parent.Node);
        Put(at, heading);
    }

    /// <summary>Moves the vehicle along a path, starting at its first point.</summary>
    /// <param name="then">Called at the end of the path.</param>
    public void Go(IReadOnlyList<Vector3> way, Ease pace, Action then)
    {
        var first = way[1] - way[0];
        Put(way[0], Headings.Of(new(first.X, first.Z))); // not Park, which would stop the sound of the engine
        parent.renderHelper.Thing!.Ahead = DrivingAhead;
        parent.walkHelper!.animationCurve = pace;
        parent.walkHelper.NextWalkFinishCallback = (_, _) => then();
        parent.walkHelper.WalkThroughPath(way);
    }

    /// <summary>Shows a ring of light around the vehicle while the player can use it.</summary>
    public void SetReady(bool isReady) => parent.renderHelper.ShowRing(isReady ? SI_RenderHelper.Own with { A = Light } : null);

    /// <summary>Turns the vehicle on the spot, after it has arrived.</summary>
    /// <param name="heading">In degrees.</param>
    /// <param name="then">Called when the vehicle has this heading.</param>
    public void Turn(float heading, Action then)
    {
        const float Duration = 1.2f;
        float from = parent.GetAngle(), way = MathF.IEEERemainder(heading - from, 360);
        parent.Tween(0, way, Duration, turned => parent.SetAngle(from + turned, updateOnly: true), Ease.SineInOut).Then(then);
    }

    public void Hide() => parent.Node.Active = false;

    public override void OnParentInit()
    {
        parent.renderHelper.Thing!.Position = default; // at the exact position of the item, not in the centre of its cell
        parent.renderHelper.Thing.RingSize = RingSize;
        parent.walkHelper!.StandsOnBuilding = true; // never makes way, because nothing can be built here
        parent.walkHelper.WalkTweenUpdateCallback = OnStep;
        ShowLoad();
    }

    /// <summary>Called when the vehicle has moved.</summary>
    protected abstract void OnStep();

    void Put(Vector3 at, float heading)
    {
        parent.walkHelper!.NextWalkFinishCallback = null;
        parent.walkHelper.CancelWalk();
        parent.Node.Active = true;
        parent.Node.Position = at;
        parent.SetAngle(heading, updateOnly: true);
        (parent.renderHelper.Thing!.Heading, parent.renderHelper.Thing.Ahead) = (heading, 0);
        OnStep();
    }

    void ShowLoad() => parent.renderHelper.SetLoad(_figure is null ? LookWithoutOperator : HasCargo ? $"{_figure}/{Cargo}" : _figure);
}
