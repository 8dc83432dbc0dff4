using Models;

namespace Game;

/// <summary>The name of the game in neon. The tubes light up one after the other, and now and then one of them stutters.</summary>
public sealed class NeonSignCtrl : Component<Box>
{
    /// <summary>Seconds until the first tube, from one to the next, and the longest without a stutter.</summary>
    const float Warm = 0.35f, Next = 0.07f, Quiet = 6;

    readonly Dice _dice = new(31);

    /// <summary>A slit for each letter, through which the lit sign is seen.</summary>
    [Part] public Box Letters;

    /// <summary>All of it, as long as no letter stutters.</summary>
    [Part] public Image Lit;

    protected override void OnCreate()
    {
        var edges = Logo.Edges;
        for (int i = 0; i + 1 < edges.Count; i++)
        {
            var slit = Letters.Add(new Box { Clips = true, Alpha = 0, Anchor = new(edges[i], 0, edges[i + 1], 1) });
            slit.Add(new Image { Width = Node.Width, Height = Node.Height, Anchor = Anchor.Left, Margin = new(-edges[i] * Node.Width, 0, 0, 0) })
                .Attach(new PosterCtrl { Poster = "logo" });
        }
        Run(Light());
    }

    IEnumerator<Wait> Light()
    {
        yield return Wait.RealSeconds(Warm);
        List<Box> dark = [];
        foreach (var letter in Letters.Children) dark.Add((Box)letter);
        while (dark.Count > 0)
        {
            var next = _dice.Pick(dark);
            dark.Remove(next);
            Run(Stutter(next));
            yield return Wait.RealSeconds(Next);
        }
        while (true)
        {
            yield return Wait.RealSeconds(_dice.Between(Quiet / 2, Quiet));
            yield return Run(Stutter((Box)Letters.Children[_dice.Below(Letters.Children.Length)]));
        }
    }

    IEnumerator<Wait> Stutter(Box letter)
    {
        (Lit.Visible, Letters.Visible) = (false, true);
        for (int i = _dice.Between(1, 4); i > 0; i--)
        {
            letter.Alpha = _dice.Between(0.5f, 0.9f);
            yield return Wait.RealSeconds(_dice.Between(0.02f, 0.07f));
            letter.Alpha = _dice.Between(0, 0.25f);
            yield return Wait.RealSeconds(_dice.Between(0.03f, 0.1f));
        }
        letter.Alpha = 1;
        bool isLit = true;
        foreach (var other in Letters.Children) isLit &= ((Box)other).Alpha == 1;
        (Lit.Visible, Letters.Visible) = (isLit, !isLit);
    }
}
