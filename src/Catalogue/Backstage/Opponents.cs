namespace Catalogue;

/// <summary>What a job is about.</summary>
/// <param name="Item">The building that has to go, or the man who runs.</param>
/// <param name="Health">Instead of the item's own.</param>
/// <param name="Guards">By their item.</param>
/// <param name="Fence">That stands all round the target; null for none.</param>
/// <param name="Copies">More of the same that have to go too.</param>
/// <param name="Way">Corners of the block round which he runs, or where he gets away.</param>
/// <param name="Vehicle">In which he tries to get away; null when he has none.</param>
/// <param name="Builders">Who always work on the building, as long as nobody fights for it.</param>
/// <param name="IsAmbush">The guards wait inside until somebody comes near.</param>
/// <param name="IsDoorGuarded">The guards never go behind the building.</param>
public sealed record JobTarget(
    string Item, int Health, int X, int Z, IReadOnlyDictionary<string, int> Guards,
    string? Fence, int Copies, IReadOnlyList<Place> Way, string? Vehicle, int Builders, bool IsAmbush, bool IsDoorGuarded)
{
    /// <summary>Somebody sits behind the fence, and a car waits for him outside. The job is about him.</summary>
    public bool HidesWitness => Fence is not null && Vehicle is not null;
}

/// <summary>A cell.</summary>
public readonly record struct Place(int X, int Z);

/// <summary>What does not change in a city with jobs, however well the player knows it.</summary>
/// <param name="Hour">Of the day, at which it is always seen.</param>
/// <param name="Police">Cars, each with its place and the mastery of the city from which on it patrols.</param>
public sealed record CityPlan(int Hour, IReadOnlyList<PoliceCar> Police);

/// <param name="Officers">Who jump out.</param>
public sealed record PoliceCar(int X, int Z, int Mastery, int Officers);

/// <summary>Where a boss is fought.</summary>
/// <param name="Mansion">Level of his mansion.</param>
/// <param name="Hood">One of the hoods built by hand.</param>
/// <param name="Hour">Of the day, at which he is always fought.</param>
/// <param name="ShieldHours">After he was beaten.</param>
/// <param name="FirstWinDiamonds">Only for the first time.</param>
public sealed record BossHood(int Mansion, string Hood, int Hour, int ShieldHours, int FirstWinDiamonds);

/// <param name="Item">In the catalogue, with name and picture.</param>
/// <param name="Mansion">Level of his mansion.</param>
/// <param name="Style">How he builds.</param>
public sealed record Rival(string Item, int Mansion, int Level, BuildStyle Style, string Gang);

public enum BuildStyle { TacosOutside, LongFence, TurretRing, TrapsFirst, TwoForts }
