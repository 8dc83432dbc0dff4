using Catalogue;

namespace Game;

/// <summary>The boat is ready to leave, on its way, or back with its load.</summary>
public enum BoatTrip { Here, Away, Back }

/// <summary>A day of the daily streak.</summary>
/// <param name="Sauce">Amount of product that the boat takes away.</param>
/// <param name="Cash">Amount of cash that the boat brings back.</param>
public sealed record StreakDay(string Name, long Sauce, long Cash, long Diamonds)
{
    /// <summary>A chest if there are diamonds. It would promise too much if there is only cash.</summary>
    public Sprite? Picture => Sprite.Named(Diamonds > 0 ? "chest" : "cash");

    public static IReadOnlyList<StreakDay> GetAll() =>
    [
        .. from day in (Items.instance.GetGroup("DAILY_STREAK")?.items ?? []).SelectMany(static item => item.masteries).Distinct()
           let gains = Price.Read(User.instance.Raise(day.Gives, LeagueBonus.Boat))
           select new StreakDay(day.locale.name, Price.Read(day.Costs, -1).Product, gains.Cash, gains.SpecialCash),
    ];
}

/// <summary>Lets the player send a boat with product, which comes back with cash. The gains increase from day to day.</summary>
public sealed partial class DailyStreakWindowCtrl : RoomWindowCtrl
{
    BoatTrip _trip;
    StreakDay? _day;

    [Part] public Label RewardTitle, RewardDetails, GainsTitle;
    [Part] public Image Boat;
    [Part] public PosterCtrl BoatImage;
    [Part] public TradeCtrl Cash, Diamonds;
    [Part] public Button SendButton;
    [Part] public TimeLeftCtrl BackIn;
    [Part] public Scroll Scroller;
    [Part] public Box Ladder;

    /// <summary>Shows the current state and keeps it up to date.</summary>
    public void Follow()
    {
        Refresh();
        if (Main.instance is { } main) main.OnTimerTick += ShowTime;
    }

    /// <param name="today">Index of the current day.</param>
    /// <param name="left">Seconds until the boat is back.</param>
    /// <param name="whole">Total seconds of the boat's trip.</param>
    public void Show(IReadOnlyList<StreakDay> days, int today, BoatTrip trip, long left = 0, long whole = 0)
    {
        _trip = trip;
        var day = _day = days[today];
        bool canPay = User.instance.stats.product >= day.Sauce;
        RewardTitle.Text = day.Name.ToUpperInvariant();
        RewardDetails.Text = trip switch
        {
            BoatTrip.Here => $"Ship <b><color={(canPay ? "#FFD45E" : "#FF8A70")}>{Texts.Number(day.Sauce)}</color></b> Products",
            BoatTrip.Away => "Your daily collection has NOT arrived yet!",
            _ => "Your daily collection has arrived",
        };
        GainsTitle.Text = trip == BoatTrip.Back ? "IT HAS BROUGHT" : "COMES BACK WITH";
        Cash.Show(Currency.Cash, day.Cash, isGiven: false);
        Diamonds.Show(Currency.Diamonds, day.Diamonds, isGiven: false);
        Diamonds.Node.Active = day.Diamonds > 0;
        Boat.Active = SendButton.Active = trip != BoatTrip.Away;
        BackIn.Node.Active = !Boat.Active;
        (BoatImage.Poster, SendButton.Text) = trip == BoatTrip.Back ? ("boat-cash", "COLLECT") : ("boat-product", "SEND");
        BackIn.Show(left, whole);
        ShowLadder(days, today);
    }

    static BoatTrip Trip => SI_DailyShipmentPostHelper.instance is not { IsReady: true } ? BoatTrip.Away
        : User.instance.info.dailyStreakSent ? BoatTrip.Back : BoatTrip.Here;

    void Refresh()
    {
        if (Offers.GetCurrentDailyStreakItem() is not { } day) return;
        Show(StreakDay.GetAll(), day.masteryLevel, Trip);
        ShowTime();
    }

    /// <summary>Updates the countdown, or the whole window if the boat has just arrived.</summary>
    void ShowTime()
    {
        if (Trip != _trip) Refresh();
        else if (SI_DailyShipmentPostHelper.instance is { } post) BackIn.Show(Math.Max(0, post.TimeRemaining ?? 0), post.Interval);
    }

    void ShowLadder(IReadOnlyList<StreakDay> days, int today)
    {
        Ladder.DestroyChildren();
        for (int i = 0; i < days.Count; i++) Templates.DailyStreakItem.Create(Ladder).Show(days[i], i - today);
        Scroller.LayoutNow();
        var now = Ladder.Children[today];
        float middle = Math.Clamp(((Box)now).Offset.X + today * 122 + 94 - Scroller.Size.X / 2, 0, Scroller.End);
        Scroller.ScrollTo(middle, seconds: 1, Ease.Linear); // scrolls past the previous days
    }
}
