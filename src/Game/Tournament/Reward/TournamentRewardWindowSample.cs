/*
 * Shows the prize window and the prize row with made-up prizes. World is the basis for the prize
 * by overall rank; the division prize and the row start from server-like data instead, so they
 * also exercise TournamentReward.Read.
 */
using Catalogue;

namespace Game;

sealed class TournamentRewardWindowSample : Sample<TournamentRewardWindowCtrl>
{
    static TournamentReward World =>
        new("", "Boardwalk Brawl", TournamentProfilePanelSample.Trophy, 2, 20_520, 45)
        {
            Record = "2,734 points, 91 wins", Background = "SPLASH_BG",
        };

    /// <summary>
    /// Rank 2 is within the top three, so the window also plays its confetti.
    /// </summary>
    public override void Open(UIController hub) =>
        SampleWindows.Open(Templates.TournamentRewardWindow, "", static window => window.Show(World));

    /// <summary>
    /// Neither rank, 12,345 or 57, sets off confetti. Only the long prize names a league, and its
    /// step of 1 shows a promotion.
    /// </summary>
    protected override void Fill(TournamentRewardWindowCtrl made, bool isLong) =>
        made.Show(isLong ? new("", "Boardwalk Brawl", null, 12_345, 987_654_321, 1_000, "Boardwalk League", 1)
            : World with { Picture = null, Rank = 57 });
}

/// <summary>
/// League 1 followed by 2 gives a step of 1, hence a promotion. Without diamonds among the gains,
/// the bonus stays hidden.
/// </summary>
sealed class TournamentDivisionRewardSample : Sample
{
    public override void Open(UIController hub) => SampleWindows.Open(Templates.TournamentRewardWindow, "", static window =>
        window.Show(TournamentReward.Read("",
            new()
            {
                [PrizeField.Kind] = PrizeField.Group, [PrizeField.Rank] = 4, [PlayerInfo.League] = 1, [PrizeField.NextLeague] = 2,
                [Trade.Gains] = new Json { [Stat.Cash] = 3_200 },
                [PlayerInfo.Cup] = new Json { [Stat.CupPoints] = 264, [CupField.AttacksWon] = 9 },
            })));
}

sealed class TournamentRewardListItemSample : Sample<TournamentRewardListItemCtrl>
{
    protected override void Fill(TournamentRewardListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 860);
        made.Show(MadeUpLine.Create(isLong, "", new()
        {
            [PrizeField.Kind] = PrizeField.World, [PrizeField.Rank] = isLong ? 12_345 : 57,
            [Trade.Gains] = new Json { [Stat.Cash] = isLong ? 987_654_321 : 912, [Stat.SpecialCash] = isLong ? 1_000 : 3 },
        }));
    }
}
