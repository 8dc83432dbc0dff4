/*
 * Builds percussion sounds as recipes for Strip. Each field holds a delegate made by Of, and
 * nothing is rendered until Recording.Note calls it. The recipe then runs on a new, silent strip,
 * layering noise bursts, struck partials and gliding tones from time 0. The length given to Of is
 * a hard limit, because the methods of Strip drop whatever would ring beyond the end.
 */
namespace SoundForge;

/// <summary>Drums. They ignore key and force: the mix sets their loudness.</summary>
static class Drums
{
    public static readonly Instrument SoftKick = Of(0.6, static s => s.Thump(0, 0.9, 105, 48, 0.1).Slap(0, 0.1, 900, 0.006));
    /// <summary>
    /// Thump asks for 8 * 0.085 = 0.68 seconds, but the strip has 0.5, so Strip.Mix shortens the
    /// tone and fades out its last 64 samples.
    /// </summary>
    public static readonly Instrument Kick = Of(0.5, static s => s.Thump(0, 0.95, 150, 50, 0.085).Slap(0, 0.25, 1800, 0.005));
    public static readonly Instrument Snare = Of(0.4, static s => s.AddPartials(0, 190, 0.4, new(1, 1, 0.05), new(1.6, 0.6, 0.035))
        .AddNoise(0, 0.3, Pass.Band, Hold(2400), Pluck(0.001, 0.05, 0.9))
        .AddNoise(0, 0.2, Pass.High, Hold(4500), Pluck(0.001, 0.035, 0.12)));
    public static readonly Instrument Brush = Of(0.35, static s => s.AddNoise(0, 0.3, Pass.Band, Hold(2600), Swell(0.03, 0.3, 0.2, 0.8))
        .AddPartials(0.01, 180, 0.15, new Ring(1, 1, 0.04)));
    public static readonly Instrument Rim = Of(0.15, static s => s.Wood(0, 1650, 0.6, 0.013).Wood(0, 480, 0.3, 0.012));
    public static readonly Instrument Hat = Of(0.12, static s => s.AddNoise(0, 0.1, Pass.High, Hold(4800), Pluck(0.0008, 0.018, 0.45)));
    public static readonly Instrument OpenHat = Of(0.4, static s => s.AddNoise(0, 0.38, Pass.High, Hold(4400), Pluck(0.001, 0.09, 0.4)));
    public static readonly Instrument Ride = Of(0.9, static s => s.AddNoise(0, 0.8, Pass.High, Hold(4400), Pluck(0.001, 0.1, 0.27))
        .AddNoise(0, 0.1, Pass.Band, Hold(3800), Pluck(0.001, 0.012, 0.4)));
    public static readonly Instrument Shaker = Of(0.14,
        static s => s.AddNoise(0, 0.12, Pass.Band, Hold(5600), Swell(0.025, 0.12, 0.08, 1.1)));
    /// <summary>
    /// Three bursts within 23 ms blur into one clap. The first two die away in a few milliseconds,
    /// and the last one decays about six times as slowly to form the body.
    /// </summary>
    public static readonly Instrument Clap = Of(0.4, static s => s.Slap(0, 0.4, 1200, 0.006).Slap(0.011, 0.4, 1300, 0.006).Slap(0.023, 0.6, 1250, 0.035));
    public static readonly Instrument Snap = Of(0.25, static s => s.AddNoise(0, 0.2, Pass.Band, Hold(2100), Pluck(0.001, 0.014, 1.8), 4)
        .Wood(0, 1900, 0.2, 0.01));
    public static readonly Instrument Cowbell = Of(0.3,
        static s => s.AddPartials(0, 560, 0.4, new(1, 1, 0.05), new(1.51, 0.9, 0.05), new(2.9, 0.2, 0.02)));
    public static readonly Instrument HighConga = Of(0.4, static s => Conga(s, 262)), LowConga = Of(0.5, static s => Conga(s, 175));
    public static readonly Instrument HighTom = Of(0.6, static s => Rewards.Tom(s, 0, 165)), LowTom = Of(0.7, static s => Rewards.Tom(s, 0, 98));
    public static readonly Instrument Crash = Of(1.6, static s => s.Mix(0, Rewards.Cymbal(0)));

    /// <summary>
    /// Each call captures its own closure, so no two drums compare equal as keys of the note cache
    /// in Recording.
    /// </summary>
    static Instrument Of(double seconds, Func<Strip, Strip> make) => (_, _, _) => make(new(seconds));

    static Strip Conga(Strip strip, double hz) =>
        strip.AddPartials(0, hz, 0.6, new(1, 1, 0.09), new(1.58, 0.35, 0.04), new(2.2, 0.2, 0.02)).Slap(0, 0.25, 1100, 0.007);
}
