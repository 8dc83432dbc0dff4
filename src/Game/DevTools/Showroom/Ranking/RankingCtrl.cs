/*
 * Fills a scrolling list with Ranks.Everybody, handing it a function that shows one Rank in one
 * RankingRowCtrl.
 */
namespace Game;

public sealed record Rank(int Place, string Name, string Crew, Sprite Portrait, int Trophies, bool IsMe);

/// <summary>The whole ranking in one list, however long it is.</summary>
public sealed class RankingCtrl : ClosableWindowCtrl
{
    [Part] public ScrollList List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        List.Show<RankingRowCtrl, Rank>(Ranks.Everybody, static (row, rank) => row.Show(rank));
    }
}

public sealed class RankingRowCtrl : Component<Box>
{
    [Part] public Label Place, Name, Crew, Trophies;
    [Part] public Image Portrait;

    /// <summary>
    /// Sets style, texts, colour and portrait on each call, for the player's own row as for others,
    /// so nothing of an earlier rank stays behind. Styles.Quiet must have a colour.
    /// </summary>
    public void Show(Rank rank)
    {
        Node.Style = rank.IsMe ? Styles.MyCard : Styles.Card;
        Place.Text = $"{rank.Place}";
        Name.Text = rank.Name;
        Crew.Text = rank.Crew;
        Crew.Color = rank.IsMe ? new(0x6A3408) : Styles.Quiet.Color!.Value;
        Portrait.Sprite = rank.Portrait;
        Trophies.Text = Texts.Number(rank.Trophies);
    }
}
