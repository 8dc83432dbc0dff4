using Catalogue;

namespace Game;

/// <summary>A boat or a plane. One of the crew goes on board, and from then on he is seen in it.</summary>
public abstract class SI_MachineHelperBase(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>It is wider than somebody on his feet; and how bright its ring is.</summary>
    const float RingSize = 3, Light = 0.6f;

    SceneItemBaseCtrl? _onTopUnit;
    string? _figure;

    public SceneItemBaseCtrl Item => parent;

    /// <summary>What its looks with a cargo end in.</summary>
    protected abstract string Cargo { get; }

    /// <summary>Its look when nobody is in it; null for its own.</summary>
    protected virtual string? Empty => null;

    public bool HasCargo { get; set { field = value; ShowLoad(); } }

    /// <summary>Who steers it.</summary>
    public SceneItemBaseCtrl? GetOnTopUnit() => _onTopUnit.OrNull();

    /// <param name="unit">Null when he has left it.</param>
    public void SetOnTopUnit(SceneItemBaseCtrl? unit)
    {
        _onTopUnit = unit;
        SetPilot(unit?.itemConf);
    }

    /// <summary>Somebody is seen in it who is nobody's.</summary>
    public void SetPilot(Items.ItemConf? unit)
    {
        _figure = unit?.prefabDataLinks?.names[SceneItemState.Idle][0];
        ShowLoad();
    }

    /// <summary>It lies or stands there, until it is sent somewhere.</summary>
    /// <param name="heading">In degrees.</param>
    public void Park(Vector3 at, float heading)
    {
        SoundController.instance.StopSceneSound(parent.Node);
        Put(at, heading);
    }

    /// <summary>Along a way, from its first point.</summary>
    /// <param name="then">It is there.</param>
    public void Go(IReadOnlyList<Vector3> way, Ease pace, Action then)
    {
        var first = way[1] - way[0];
        Put(way[0], Headings.Of(new(first.X, first.Z))); // its engine may run already
        parent.walkHelper!.animationCurve = pace;
        parent.walkHelper.NextWalkFinishCallback = (_, _) => then();
        parent.walkHelper.WalkThroughPath(way);
    }

    /// <summary>It lies in a ring of light as long as the player can do something with it.</summary>
    public void SetReady(bool isReady) => parent.renderHelper.ShowRing(isReady ? SI_RenderHelper.Own with { A = Light } : null);

    public void Hide() => parent.Node.Active = false;

    public override void OnParentInit()
    {
        parent.renderHelper.Thing!.Position = default; // it is where its item is, and not in the middle of a cell
        parent.renderHelper.Thing.RingSize = RingSize;
        parent.walkHelper!.StandsOnBuilding = true; // nobody builds where it stands, and so it never steps aside
        parent.walkHelper.WalkTweenUpdateCallback = OnStep;
        ShowLoad();
    }

    /// <summary>It has got on a little.</summary>
    protected abstract void OnStep();

    void Put(Vector3 at, float heading)
    {
        parent.walkHelper!.NextWalkFinishCallback = null;
        parent.walkHelper.CancelWalk();
        parent.Node.Active = true;
        parent.Node.Position = at;
        parent.SetAngle(heading, updateOnly: true);
        parent.renderHelper.Thing!.Heading = heading;
        OnStep();
    }

    void ShowLoad() => parent.renderHelper.SetLoad(_figure is null ? Empty : HasCargo ? $"{_figure}/{Cargo}" : _figure);
}
