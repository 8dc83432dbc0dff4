using Catalogue;

namespace Game;

/// <summary>The boat of the daily shipment. Takes product away and returns with cash.</summary>
public sealed class SI_DailyShipmentBoatHelper(SceneItemBaseCtrl parent) : SI_MachineHelperBase(parent)
{
    /// <summary>Distance between two puffs of foam, and distance from the centre of the boat to its propeller, in cells.</summary>
    const float Step = 0.45f, Stern = 1.1f;

    Vector3 _last;

    /// <summary>One stack of cash for each consecutive day, up to the maximum number that fits on board.</summary>
    protected override string Cargo =>
        $"home-{Math.Min(1 + Offers.GetCurrentDailyStreakItem()!.masteryLevel, Models.Vehicles.MaxCashStacks)}";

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
