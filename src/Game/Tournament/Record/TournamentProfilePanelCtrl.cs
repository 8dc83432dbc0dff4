using Catalogue;

namespace Game;

/// <summary>Summary of the current tournament, which is shown above all of its pages.</summary>
/// <param name="Picture">Address of the picture of the trophy.</param>
/// <param name="Until">Caption of the countdown.</param>
/// <param name="Left">Remaining seconds of the countdown.</param>
/// <param name="Whole">Total seconds of the countdown.</param>
/// <param name="Ended">How long ago the tournament has ended, as a text; empty before its end.</param>
/// <param name="IsHot">True while points count double.</param>
/// <param name="Pool">Total cash prize; null if no tournament is running.</param>
/// <param name="Rank">The player's rank. Only meaningful if the player has points.</param>
public sealed record TournamentHead(
    string Name, string? Picture, string Until, long Left, long Whole, string Ended, bool IsHot, long? Pool, long Rank, long Points)
{
    public static TournamentHead Of(TournamentBase told)
    {
        var (until, left, whole) = told.status switch
        {
            "" => ("Tournament Starts In", told.GetTimeTillStart(), Items.instance.GetGameConfig("TRNMWTD", 0)),
            CupField.Active => ("Tournament Ends In", told.GetTimeTillEnd(), told.timeEnd - told.timeStart),
            _ => ("Next Tournament Starts In", told.timeNext - (long)User.instance.Now(), told.timeNext - told.timeEnd),
        };
        return new(
            $"{told.name} #{told.tournamentCount}", told.itemConf?.info.thumbUrl, until, Math.Max(0, left), whole,
            told.status is "" or CupField.Active ? "" : Util.TimeAgo(told.timeEnd), told.IsHeatMode(),
            told.status == CupField.Active ? told.GetTotalPoolCash() : null, told.userRank, told.userPoints);
    }
}

/// <inheritdoc cref="TournamentHead"/>
public sealed class TournamentProfilePanelCtrl : WidgetItemCtrl
{
    [Part] public ImageItemCtrl TournamentIcon;
    [Part] public Image HeatModeFire;
    [Part] public Label TournamentID, Until, News;

    /// <summary>Swings while the tournament is running, and more strongly while points count double.</summary>
    [Part] public Box Logo;

    [Part] public TimeLeftCtrl TournamentTimer;
    [Part] public TournamentFigureCtrl TournamentWorldPrize, TournamentRank, TournamentPoints;
    [Part] public Button AttackLogButton, DefenseLogButton, InfoButton;

    /// <summary>Raised when the player opens one of the pages without a tab: "attack", "defense" or "info".</summary>
    public Signal<string> PageWanted;

    public void Show(TournamentHead told)
    {
        (TournamentID.Text, HeatModeFire.Active, Node.Style) =
            (told.Name.ToUpperInvariant(), told.IsHot, told.IsHot ? Styles.HotCard : Styles.PackCardSky);
        if (told.Picture is { } trophy) TournamentIcon.SetUrl(trophy);
        else TournamentIcon.RawImage.Sprite = Sprite.Named("icon_trophy");
        float far = told.Pool is null ? 0 : told.IsHot ? 9 : 4;
        if (Logo.Down<BobCtrl>() is { } swing) (swing.Turn, swing.Height) = (far, far / 3);
        Until.Text = told.Until;
        News.Text = told.Ended != "" ? $"Tournament Finished! {told.Ended}" : told.IsHot ? "[HEAT MODE - 2x Points]" : "";
        TournamentTimer.Show(told.Left, told.Whole);
        TournamentWorldPrize.Show("World prize", Texts.Number(told.Pool ?? 0), "cash");
        TournamentWorldPrize.Node.Active = told.Pool is not null;
        TournamentRank.Show("Rank", told.Points > 0 ? $"{told.Rank}" : "Yet to Play");
        TournamentPoints.Show("Points", $"{told.Points}", "icon_trophy");
    }

    /// <summary>Highlights the button that leads to this page.</summary>
    public void Mark(string? page)
    {
        foreach (var (button, id) in new[] { (AttackLogButton, "attack"), (DefenseLogButton, "defense"), (InfoButton, "info") })
            button.Style = id == page ? Styles.SmallGold : Styles.SmallPlain;
    }

    public void OnClickButtonAttackLog() => PageWanted.Raise("attack");

    public void OnClickButtonDefenseLog() => PageWanted.Raise("defense");

    public void OnClickButtonInfo() => PageWanted.Raise("info");

    public void OnClickButtonHallOfFame() => UIController.instance?.ShowTournamentHallOfFame();
}

public sealed class TournamentFigureCtrl : Component<Box>
{
    [Part] public Label Caption, Value;
    [Part] public Image Picture;

    public void Show(string caption, string value, string? picture = null) =>
        (Caption.Text, Value.Text, Picture.Sprite, Picture.Active) =
            (caption, value, picture is null ? null : Sprite.Named(picture), picture is not null);
}
