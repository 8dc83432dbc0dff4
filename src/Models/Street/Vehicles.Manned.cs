using System.Numerics;

namespace Models;

/// <summary>Boat and plane with one of the player's thugs on board.</summary>
public static partial class Vehicles
{
    /// <summary>Places for stacks of cash on the crates and the cabin of a boat, with the size and direction of each stack.</summary>
    static readonly (Vector3 At, float Size, float Turn)[] Stacks =
    [
        (new(0.36f, 0.98f, 0), 0.34f, 60), (new(0.86f, 0.78f, 0.02f), 0.26f, 20), (new(-0.22f, 1.2f, 0.18f), 0.26f, 8),
        (new(-0.24f, 1.2f, -0.17f), 0.26f, -6), (new(-0.22f, 1.47f, 0.02f), 0.22f, 70),
    ];

    /// <summary>Maximum number of cash stacks on a boat.</summary>
    public static int MaxCashStacks => Stacks.Length;

    /// <summary>A smuggler's boat with its captain at the tiller.</summary>
    /// <param name="stacks">Number of cash stacks that the boat brings home.</param>
    internal static void Boat(Building k, PersonLook captain, int stacks)
    {
        SmugglersBoat(k);
        k.At(-1.06f, 0.45f, 0, () => k.RotY(90, () => k.Scale(new(0.92f), () =>
            Figures.Person(k, captain with { HeldObject = null },
                new() { LeftArm = -34, RightArm = -42, LeftBend = 34, RightBend = 20, Spread = 10 }))));
        foreach (var (at, size, turn) in Stacks.AsSpan(0, stacks))
            k.At(at.X, at.Y, at.Z, () => k.Scale(new(size), () => k.RotY(turn, () => Emblems.Cash(k))));
    }

    /// <summary>A plane without a banner.</summary>
    /// <param name="pilot">Null for an empty seat.</param>
    internal static ModelBuilder Plane(float t, PersonLook? pilot, bool hasPresent)
    {
        var k = Biplane(t, hasBanner: false);
        if (pilot is not null)
            k.At(-0.2f, 0.24f, 0, () => k.RotY(90, () => k.Scale(new(0.8f), () =>
                Figures.Person(k, pilot with { HeldObject = null, BackGear = null, Face = Faces.Goggles },
                    new() { LeftLeg = -84, RightLeg = -84, LeftArm = -58, RightArm = -58, LeftBend = 16, RightBend = 16 }))));
        if (hasPresent) HangPresent(k);
        return k;
    }
}
