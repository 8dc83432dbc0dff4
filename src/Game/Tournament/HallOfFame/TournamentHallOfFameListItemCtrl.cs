namespace Game;

/// <summary>A player's rank in a tournament, with the results and the prize.</summary>
public sealed class TournamentHallOfFameListItemCtrl : DataListItemCtrl
{
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Rank, Name, Wins, Points, PrizeHeading, CashPrize, DiamondPrize;
    [Part] public Image Gem, RankBadge;
    [Part] public Box PointsCell, CashCell;

    /// <summary>Called when the row is clicked. If null, a click opens the player's profile.</summary>
    public Action? Chosen;

    /// <summary>Width of the columns for points and cash, in units.</summary>
    public float CellWidth { set => PointsCell.Width = CashCell.Width = value; }

    /// <summary>Heading of the prize, such as "Expected Prize"; empty for none.</summary>
    public string Heading { set => (PrizeHeading.Text, PrizeHeading.Active) = (value, value != ""); }

    public void Show(Winner winner, bool isMe = false)
    {
        Node.Style = isMe ? Styles.MyCard : Styles.Card;
        bool isBest = winner.Rank is 1 or 2 or 3;
        (Rank.Active, RankBadge.Active) = (!isBest, isBest);
        if (isBest) RankBadge.Sprite = Sprite.Named($"icon_rank_badge_{winner.Rank}");
        Profile.SetUser(winner.User);
        (Rank.Text, Name.Text, Wins.Text) = (Texts.Number(winner.Rank),
            Texts.EscapeMarkup(winner.User.info.name), Texts.Wins(winner.Wins));
        Wins.Color = PrizeHeading.Color = isMe ? Hue.Cream : Styles.Quiet.Color!.Value;
        (Points.Text, CashPrize.Text, DiamondPrize.Text) =
            (Texts.Short(winner.Points), Util.FormatPoints(winner.Cash, "###.#"), $"{winner.Diamonds}");
        Gem.Active = DiamondPrize.Active = winner.Diamonds > 0;
    }

    public void OnClickRow()
    {
        if (Chosen is null) Profile.OnClickProfileButton();
        else Chosen();
    }
}
