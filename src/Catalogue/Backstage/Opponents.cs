namespace Catalogue;

/// <summary>Target of a job in a city.</summary>
/// <param name="Item">The building to destroy, or the man who tries to escape.</param>
/// <param name="Health">Replaces the health of the item.</param>
/// <param name="Guards">Number of guards, by the unit's item.</param>
/// <param name="Fence">Item of the fence around the target; null for none.</param>
/// <param name="Copies">Number of additional targets of the same kind that must be destroyed as well.</param>
/// <param name="Way">Corners of the block around which the man walks, or the places to which he can escape in his vehicle.</param>
/// <param name="Vehicle">Vehicle in which the man tries to escape; null for none.</param>
/// <param name="Builders">Number of builders who work on the building while no fight takes place.</param>
/// <param name="IsAmbush">The guards stay inside until an attacker comes near.</param>
/// <param name="IsDoorGuarded">The guards stay in front of the building.</param>
public sealed record JobTarget(
    string Item, int Health, int X, int Z, IReadOnlyDictionary<string, int> Guards,
    string? Fence, int Copies, IReadOnlyList<Place> Way, string? Vehicle, int Builders, bool IsAmbush, bool IsDoorGuarded)
{
    /// <summary>True if the job is about a witness who hides behind the fence, with a car waiting outside.</summary>
    public bool HidesWitness => Fence is not null && Vehicle is not null;
}

/// <summary>Position of a cell.</summary>
public readonly record struct Place(int X, int Z);

/// <summary>Properties of a city with jobs that are the same at every mastery level.</summary>
/// <param name="Hour">Hour of the day at which the city is always shown.</param>
/// <param name="Police">Police cars. Each patrols from a certain mastery of the city.</param>
public sealed record CityPlan(int Hour, IReadOnlyList<PoliceCar> Police);

/// <param name="Officers">Number of officers who get out of the car.</param>
public sealed record PoliceCar(int X, int Z, int Mastery, int Officers);

/// <summary>Place and rules of a boss fight.</summary>
/// <param name="Mansion">Level of the boss's mansion.</param>
/// <param name="Hood">Name of a hood that is built by hand (<see cref="Backstage.Hoods"/>).</param>
/// <param name="Hour">Hour of the day at which the fight always takes place.</param>
/// <param name="ShieldHours">Hours for which the boss cannot be attacked after a defeat.</param>
/// <param name="FirstWinDiamonds">Reward for the first victory only.</param>
public sealed record BossHood(int Mansion, string Hood, int Hour, int ShieldHours, int FirstWinDiamonds);

/// <param name="Item">Item with the rival's name and picture.</param>
/// <param name="Mansion">Level of the rival's mansion.</param>
/// <param name="Style">Layout of the rival's hood.</param>
public sealed record Rival(string Item, int Mansion, int Level, BuildStyle Style, string Gang);

public enum BuildStyle { TacosOutside, LongFence, TurretRing, TrapsFirst, TwoForts }
