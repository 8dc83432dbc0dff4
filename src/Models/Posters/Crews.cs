/*
 * Shows the crew as a cut-out group, once after a victory and once after a defeat. Crew turns each
 * tuple into a Stand that holds place and yaw, while Build poses and scales the figure around its
 * own origin.
 */
namespace Models;

/// <summary>The crew after a fight.</summary>
static class Crews
{
    public static IEnumerable<Poster> All =>
    [
        Crew("crew-won", "victory", ("mob-2", -1.62f, -0.3f, 20, 0.3f), ("merc-2", -1.0f, 0.1f, 14, 0.12f), ("boss-1", -0.3f, -0.35f, 6, 0.35f), ("gf", 0.34f, 0.25f, -6, 0.2f), ("merc-1", 0.98f, 0, -12, 0.3f), ("merc-7", 1.52f, -0.5f, -40, 0.1f)),
        Crew("crew-lost", "death", ("mob-2", -0.75f, -0.2f, 66, 0.99f), ("merc-1", -0.55f, 0.45f, -64, 0.99f), ("boss-1", 0.05f, -0.55f, 4, null), ("merc-3", 0.75f, 0.4f, 66, 0.99f)),
    ];

    /// <param name="crew">How far his clip has come; null for who stands there and hangs his head.</param>
    static Poster Crew(string name, string clip, params (string Name, float X, float Z, float Yaw, float? Phase)[] crew) => new(name, 1200, 560, new(0, 1.35f, 9.4f), new(0, 0.72f, 0), 11.8f)
    {
        Stands = [.. crew.Select(one => new Stand($"{one.Name} {one.X} {one.Z}", () => Build(one.Name, clip, one.Phase), new(one.X, 0, one.Z), one.Yaw))],
        IsCut = true,
        Light = PosterLight.Stage,
    };

    static Kit Build(string name, string clip, float? phase)
    {
        Kit kit = new() { Coarse = -2 };
        // Cast.Find must know each name in the lists above, because man.Tall below fails on null.
        var man = Cast.Find(name)!;
        Pose sad = new() { LeftArm = -8, RightArm = -8, LeftBend = 18, RightBend = 22, Spread = 13, LeftLeg = -6, RightLeg = 6, Nod = 22, Lean = 10 };
        // Only a null phase selects the sad pose, as for boss-1 in crew-lost; 0 would still be a
        // point of the clip.
        kit.Scale(new(man.Tall), () => Figures.Person(kit, man, phase is { } far ? Pose.Of(clip, far, man.Grip) : sad));
        return kit;
    }
}
