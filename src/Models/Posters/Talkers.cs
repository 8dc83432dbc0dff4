/*
 * Makes tall, transparent full-figure pictures of speaking characters. All picks a look from Cast,
 * a pose and a turn; Stand sets up the camera and defers the modelling to Build, which draws the
 * person into a new kit. Looks and poses are varied with "with" copies, so the shared ones stay
 * unchanged.
 */
namespace Models;

/// <summary>The people who talk to the player, and their poses.</summary>
static class Talkers
{
    static readonly PersonLook Babe = Cast.Find("gf")!;

    public static IEnumerable<Poster> All =>
    [
        Stand("girl_default", Babe with { HeldObject = null }, Relaxed, 18), Stand("girl_attack", Babe, Pose.Of("attack", 0, Grip.Aim), 22),
        Stand("girl_back", Babe with { HeldObject = null }, Relaxed with { Turn = 24, Nod = 4 }, -38),
        Stand("pub_guy", Cast.Find("pub-guy")!, Relaxed with { RightArm = -40, RightBend = 70 }, 14),
        Stand("uncle_vin", Cast.Find("uncle-vin")!, Relaxed with { LeftArm = -30, LeftBend = 70 }, 16),
        Stand("biggie_b", Cast.Find("boss-1")!, Relaxed with { LeftArm = -46, LeftBend = 84 }, -14),
        Stand("mobs", Cast.Find("mob-2")!, Relaxed with { RightArm = -40, RightBend = 60 }, -16), Stand("mercs", Cast.Find("merc-1")!,
            Pose.Of("idle", 0, Grip.Aim), -30), Stand("mercs_bazookas", Cast.Find("merc-3")!, Pose.Of("idle", 0, Grip.Shoulder), -26),
    ];

    static Pose Relaxed => new() { LeftArm = 6, RightArm = -6, LeftBend = 18, RightBend = 22, Spread = 12, LeftLeg = -5, RightLeg = 5 };

    /// <summary>
    /// The view widens for people taller than 1, so a Tall of 1.2 gives 18 instead of 15. Shorter
    /// ones keep 15 and therefore look short in the picture.
    /// </summary>
    internal static Poster Stand(string name, PersonLook man, Pose pose, float yaw) =>
        new(name, 480, 720, new(0, 0.72f, 4.4f), new(0, 0.53f, 0), 15 * MathF.Max(1, man.Tall))
    {
        Objects = [new(name, () => Build(man, pose), Yaw: yaw)],
        IsTransparent = true,
        Light = PosterLight.Stage,
    };

    static ModelBuilder Build(PersonLook man, Pose pose)
    {
        ModelBuilder kit = new() { DetailReduction = -2 };
        Figures.Person(kit, man, pose);
        return kit;
    }
}
