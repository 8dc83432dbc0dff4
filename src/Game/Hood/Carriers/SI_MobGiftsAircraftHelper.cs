namespace Game;

/// <summary>Carries presents. How high it flies follows from its way.</summary>
public sealed class SI_MobGiftsAircraftHelper(SceneItemBaseCtrl parent) : SI_MachineHelperBase(parent)
{
    protected override string Cargo => "gift";

    protected override string Empty => "empty";

    /// <summary>Its shadow stays on the ground.</summary>
    protected override void OnStep()
    {
        var at = parent.Node.Position;
        parent.renderHelper.Thing!.Lift = at.Y;
        parent.Node.Position = at with { Y = 0 };
    }
}
