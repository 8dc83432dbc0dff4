/*
 * Fills the leaderboard's info panel for the tournament given in the options: prize tiles until
 * its status is Over, then the winner title instead. SetOptions stores the tournament and
 * subscribes to status updates, and both paths end in ShowPresent. ShowPresent switches the
 * visible part, reads the prizes and hands plain numbers to Show, which rebuilds the tiles.
 */
using Catalogue;

namespace Game;

public sealed class TournamentLeaderboardInfoWidgetOptions : WidgetItemOptions
{
    public required TournamentBase tournament;
}

/// <summary>Shows the prizes for the first three places, and a button that leads to the leagues.</summary>
public sealed class TournamentLeaderboardInfoCtrl : WidgetItemCtrl
{
    const int Best = 3;

    TournamentBase? _tournament;

    [Part] public Box Prizes;
    [Part] public Label WinnerTitle;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not TournamentLeaderboardInfoWidgetOptions own) return;
        _tournament = own.tournament;
        TournamentManager.instance.OnTournamentStatusUpdate += _ => ShowPresent();
        ShowPresent();
    }

    public void Show(IEnumerable<(long Percent, long Diamonds)> prizes)
    {
        Prizes.DestroyChildren();
        foreach (var (index, (percent, diamonds)) in prizes.Index())
        {
            var tile = Templates.StatTile.Create(Prizes);
            tile.Node.Grow = 1;
            // Index() counts from 0 but the badges from 1, so the first entry gets
            // icon_rank_badge_1.
            tile.Show($"icon_rank_badge_{index + 1}", $"{percent}% Cash", $"{diamonds} Diamonds");
        }
    }

    public void OnClickButtonInfo() => UIController.instance?.ShowTournamentInfoWindow();

    void ShowPresent()
    {
        // A missing tournament counts as not over, so the prize box is shown.
        bool isOver = _tournament?.status == CupField.Over;
        (WinnerTitle.Active, Prizes.Active) = (isOver, !isOver);
        if (_tournament?.itemConf is not { } item) return;
        var prizes = Catalogue.Prizes.Of(item);
        Show(Enumerable.Range(1, Best).Select(place => (prizes.GetPercent(place), prizes.GetDiamonds(place))));
    }
}
