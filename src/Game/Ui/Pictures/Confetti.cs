namespace Game;

/// <summary>
/// Confetti that bursts out of the centre of the box and falls down. The positions of the pieces only depend on the time.
/// </summary>
public sealed class Confetti : Box
{
    const float Seconds = 2.2f, Fall = 700, Air = 1.8f;

    /// <summary>One of this many pieces shows the <see cref="Prize"/>, and is larger by this factor.</summary>
    const int PrizeInterval = 3;
    const float Large = 3.2f;

    /// <param name="Speed">Initial speed in units per second.</param>
    /// <param name="Tumble">Rotations per second.</param>
    readonly record struct Scrap(Vector2 Speed, float Tumble, float Size, Frame Paper);

    static readonly Scrap[] Scraps = Cut(90);

    double _start = double.NegativeInfinity;

    /// <summary>Picture of the reward, which flies among the confetti. Null for paper only.</summary>
    public Sprite? Prize { get; set; }

    public void Play() => _start = App!.Clock.RealTime;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        float age = (float)(App!.Clock.RealTime - _start);
        if (age >= Seconds) return;
        float flown = (1 - MathF.Exp(-Air * age)) / Air, alpha = MathF.Min(1, (Seconds - age) * 2);
        for (int i = 0; i < Scraps.Length; i++)
        {
            var scrap = Scraps[i];
            var at = scrap.Speed * flown - new Vector2(0, Fall * (age - flown) / Air);
            if (Prize is { } prize && i % PrizeInterval == 0)
            {
                float side = scrap.Size * Large;
                painter.Sprite(new(at.X - side / 2, at.Y - side / 2, side, side), prize, Color.White with { A = alpha });
                continue;
            }
            float width = scrap.Size * (0.15f + 0.85f * MathF.Abs(MathF.Cos(age * scrap.Tumble * MathF.Tau)));
            painter.Frame(new(at.X - width / 2, at.Y - scrap.Size * 0.35f, width, scrap.Size * 0.7f), scrap.Paper, alpha: alpha);
        }
    }

    static Scrap[] Cut(int count)
    {
        Frame[] papers = [.. new uint[] { 0xFF3D9A, 0x2CE5FF, 0xFFC02E, 0x86FF4A, 0xA85BFF,
            0xFFF3D6 }.Select(static color => new Frame(new(color), new(color)) { Radius = 1.5f })];
        Dice dice = new(7);
        var scraps = new Scrap[count];
        for (int i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos(dice.Between(0, MathF.Tau));
            scraps[i] = new(new Vector2(cosine, sine + 0.35f) * dice.Between(250f, 1050f),
                dice.Between(0.6f, 2f), dice.Between(9f, 16f), dice.Pick(papers));
        }
        return scraps;
    }
}
