using Catalogue;

namespace Game;

/// <summary>Goes out full of product and comes home full of cash. It leaves foam behind it.</summary>
public sealed class SI_DailyShipmentBoatHelper(SceneItemBaseCtrl parent) : SI_MachineHelperBase(parent)
{
    /// <summary>Units between two puffs of foam, and from its middle to the screw.</summary>
    const float Step = 0.45f, Stern = 1.1f;

    Vector3 _last;

    /// <summary>One stack of cash for each day in a row, as far as there is room.</summary>
    protected override string Cargo =>
        $"home-{Math.Min(1 + Offers.GetCurrentDailyStreakItem()!.masteryLevel, Models.Vehicles.MostStacks)}";

    protected override void OnStep()
    {
        var at = parent.Node.Position;
        if (Vector3.Distance(at, _last) < Step) return;
        _last = at;
        if (parent.state != SceneItemState.Walk) return;
        var way = Headings.WayOf(parent.GetAngle());
        SceneController.instance!.particlesHelper.ApplyParticleEffect("BOAT_WAKE", at - new Vector3(way.X, 0, way.Y) * Stern);
    }
}
