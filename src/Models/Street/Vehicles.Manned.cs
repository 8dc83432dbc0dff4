namespace Models;

/// <summary>Boat and plane with one of the player's crew in them.</summary>
public static partial class Vehicles
{
    /// <summary>He stands at the tiller.</summary>
    /// <param name="isHome">Cash lies on deck, and not what he has taken out.</param>
    internal static void Boat(Building k, Man captain, bool isHome)
    {
        SmugglersBoat(k);
        k.At(-1.06f, 0.45f, 0, () => k.RotY(90, () => k.Scale(new(0.92f), () =>
            Figures.Person(k, captain with { Held = null },
                new() { LeftArm = -34, RightArm = -42, LeftBend = 34, RightBend = 20, Spread = 10 }))));
        if (!isHome) return;
        k.At(0.36f, 0.98f, 0, () => k.Scale(new(0.34f), () => k.RotY(60, () => Emblems.Cash(k))));
        k.At(0.86f, 0.78f, 0.02f, () => k.Scale(new(0.26f), () => k.RotY(20, () => Emblems.Cash(k))));
    }

    /// <summary>Nobody sits in it when there is no pilot.</summary>
    internal static Kit Plane(float t, Man? pilot, bool hasPresent)
    {
        var k = Biplane(t, hasBanner: false);
        if (pilot is not null)
            k.At(-0.2f, 0.24f, 0, () => k.RotY(90, () => k.Scale(new(0.8f), () =>
                Figures.Person(k, pilot with { Held = null, Back = null, Face = Faces.Goggles },
                    new() { LeftLeg = -84, RightLeg = -84, LeftArm = -58, RightArm = -58, LeftBend = 16, RightBend = 16 }))));
        if (hasPresent) HangPresent(k);
        return k;
    }
}
