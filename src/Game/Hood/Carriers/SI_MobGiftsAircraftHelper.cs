namespace Game;

/// <summary>The plane that carries gifts. Its altitude is part of its path.</summary>
public sealed class SI_MobGiftsAircraftHelper(SceneItemBaseCtrl parent) : SI_MachineHelperBase(parent)
{
    protected override string Cargo => "gift";

    protected override string LookWithoutOperator => "empty";

    protected override float DrivingAhead => 2;

    /// <summary>Raises only the picture, so that the plane's shadow stays on the ground.</summary>
    protected override void OnStep()
    {
        var at = parent.Node.Position;
        parent.renderHelper.Thing!.Lift = at.Y;
        parent.Node.Position = at with { Y = 0 };
    }
}
