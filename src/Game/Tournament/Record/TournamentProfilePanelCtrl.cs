using Catalogue;

namespace Game;

/// <summary>The tournament that is going on, as told above all of its pages.</summary>
/// <param name="Picture">Address of its trophy.</param>
/// <param name="Left">Seconds until its end, of <paramref name="Whole"/>.</param>
/// <param name="IsHot">Points count twice.</param>
/// <param name="Rank">The player's own; 0 as long as he has none.</param>
public sealed record TournamentHead(string Name, string? Picture, long Left, long Whole, bool IsHot, long Pool, long Rank, long Points)
{
    public static TournamentHead Of(TournamentBase told)
    {
        var (left, whole, toWhat) = told.status switch
        {
            "" => (told.GetTimeTillStart(), Items.instance.GetGameConfig("TRNMWTD", 0), " starts in"),
            CupField.Active => (told.GetTimeTillEnd(), told.timeEnd - told.timeStart, ""),
            _ => (told.timeNext - (long)User.instance.Now(), told.timeNext - told.timeEnd, " is over. Next one in"),
        };
        return new(
            $"{told.name} #{told.tournamentCount}{toWhat}", told.itemConf?.info.thumbUrl, Math.Max(0, left), whole,
            told.IsHeatMode(), told.GetTotalPoolCash(), told.userRank, told.userPoints);
    }
}

/// <inheritdoc cref="TournamentHead"/>
public sealed class TournamentProfilePanelCtrl : WidgetItemCtrl
{
    [Part] public ImageItemCtrl TournamentIcon;
    [Part] public Image HeatModeFire;
    [Part] public Label TournamentID;
    [Part] public TimeLeftCtrl TournamentTimer;
    [Part] public TournamentFigureCtrl TournamentWorldPrize, TournamentRank, TournamentPoints;

    /// <summary>Ways to those who won, and to the leagues.</summary>
    public Signal HallOfFame, Leagues;

    public void Show(TournamentHead told)
    {
        (TournamentID.Text, HeatModeFire.Active, Node.Style) =
            (told.Name.ToUpperInvariant(), told.IsHot, told.IsHot ? Styles.HotCard : Styles.PackCardSky);
        if (told.Picture is { } trophy) TournamentIcon.SetUrl(trophy);
        else TournamentIcon.RawImage.Sprite = Sprite.Named("icon_trophy");
        TournamentTimer.Show(told.Left, told.Whole);
        TournamentWorldPrize.Show("World prize", Texts.Short(told.Pool), "cash");
        TournamentRank.Show("Rank", told.Rank > 0 ? Texts.Number(told.Rank) : "-");
        TournamentPoints.Show(told.IsHot ? "Points x2" : "Points", Texts.Short(told.Points), "icon_trophy");
    }

    public void OnClickHallOfFameButton() => HallOfFame.Raise();

    public void OnClickInfoButton() => Leagues.Raise();
}

public sealed class TournamentFigureCtrl : Component<Box>
{
    [Part] public Label Caption, Value;
    [Part] public Image Picture;

    public void Show(string caption, string value, string? picture = null) =>
        (Caption.Text, Value.Text, Picture.Sprite, Picture.Active) =
            (caption, value, picture is null ? null : Sprite.Named(picture), picture is not null);
}
