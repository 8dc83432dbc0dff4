/*
 * Holds hits until they are due on the fight's clock. A shot waits in one list until it lands; for
 * weapons with lasting damage, landing adds an entry to the other list, which then pulses. Both
 * are processed at the end of each beat, after the fighters have acted.
 */
namespace Game;

/// <summary>Shots in the air, and lasting damage where they have hit. Both continue if the shooter is destroyed.</summary>
public sealed partial class SC_CombatHelper
{
    const double Pulse = 0.25;

    readonly List<Flight> _flights = [];
    readonly List<Cloud> _clouds = [];

    readonly record struct Flight(SI_AIHelper Source, SceneItemBaseCtrl Target, Vector3 At, double Lands);

    /// <summary>
    /// From keeps the shooter's centre at the start, so later movement doesn't change how damage
    /// fades with distance.
    /// </summary>
    readonly record struct Cloud(SI_AIHelper Source, SceneItemBaseCtrl? Target, Vector3 At, Vector3 From, double Began, int Pulses);

    internal void AddShot(SI_AIHelper source, SceneItemBaseCtrl target, Vector3 at, double lands) =>
        _flights.Add(new(source, target, at, lands));

    /// <summary>Starts damage that is repeated for as long as the weapon's configuration says.</summary>
    internal void AddLastingDamage(SI_AIHelper source, SceneItemBaseCtrl? target, Vector3 at) =>
        _clouds.Add(new(source, target, at, source.Item.GetTransformCenterPoint(), Now, 0));

    void LandShots()
    {
        for (int i = 0; i < _flights.Count; i++)
        {
            var flight = _flights[i];
            if (flight.Lands > _now) continue;
            // The next shot moves into this index, so i steps back to avoid skipping it.
            _flights.RemoveAt(i--);
            flight.Source.OnShotLands(flight.Target, flight.At);
        }
        for (int i = 0; i < _clouds.Count; i++)
        {
            var cloud = _clouds[i];
            // The tolerance absorbs rounding errors from adding up beats.
            if (cloud.Began + (cloud.Pulses + 1) * Pulse > _now + 1e-6) continue;
            // With a duration of 1, pulses get 0.75, 0.5, 0.25 and 0; the fifth gets -0.25 and
            // ends the damage.
            float left = 1 - (float)((cloud.Pulses + 1) * Pulse / cloud.Source.Item.itemConf!.aiConfig.splashDuration);
            if (left < 0)
            {
                _clouds.RemoveAt(i--);
                if (cloud.Source.Item.itemConf.aiConfig.damageType == "tesla") cloud.Source.Item.OrNull()?.mineHelper?.OnAttackEnd();
                continue;
            }
            // The entry is a copy: without storing the count, the same pulse would repeat in each
            // beat.
            _clouds[i] = cloud with { Pulses = cloud.Pulses + 1 };
            cloud.Source.OnPulse(cloud.Target, cloud.At, cloud.From, left, cloud.Pulses);
        }
    }
}
