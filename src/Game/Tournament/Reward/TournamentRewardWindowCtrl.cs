namespace Game;

/// <summary>The tournament is over; this is what it was worth.</summary>
public sealed class TournamentRewardWindowCtrl : RoomWindowCtrl
{
    /// <summary>Nobody cheers for a place after it.</summary>
    const int LastOfTheBest = 3;

    [Part] public ImageItemCtrl TournamentIcon;
    [Part] public Label Rank, RankType;
    [Part] public TradeCtrl CashReward, DiamondReward;
    [Part] public Confetti TopRankFx;
    [Part] public Button CollectButton;

    /// <param name="picture">Address of the trophy.</param>
    public void Show(string? picture, long rank, long cash, long diamonds)
    {
        TournamentIcon.SetUrl(picture);
        Rank.Text = $"# {Texts.Number(rank)}";
        CashReward.Show(Currency.Cash, cash, isGiven: false);
        DiamondReward.Show(Currency.Diamonds, diamonds, isGiven: false);
        DiamondReward.Node.Active = diamonds > 0;
        if (rank > LastOfTheBest) return;
        TopRankFx.Play();
        UiSounds.Play("window_success");
    }
}
