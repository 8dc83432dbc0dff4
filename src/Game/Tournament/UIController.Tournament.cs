namespace Game;

public sealed partial class UIController
{
    /// <param name="newest">Number of the last tournament that has ended.</param>
    /// <param name="ask">Looks one up by its number, and tells it as soon as it is known.</param>
    internal static void ShowHallOfFame(long newest, Action<long, Action<PastTournament>> ask) => Show<WindowOverlayManager>(
        Templates.TournamentHallOfFameWindow, new TournamentHallOfFameWindowOptions { windowId = "TournamentHallOfFame", title = "HALL OF FAME", newest = newest, ask = ask, hasMask = false, noQueue = true, closableOnExitButton = true });

    internal static void ShowLeagues(LeaguesWindowOptions told) => ShowRoom<WindowOverlayManager>(Templates.TournamentInfoWindow, "ShowTournamentInfo", "LEAGUES", told);

    internal static void ShowBenefits(LeaguesWindowOptions told) => ShowRoom<SceneTopOverlayManager>(Templates.TournamentBenefitsWindow, "TournamentBenefits", "BENEFITS", told);

    /// <summary>One leads to the other, and takes along what is known.</summary>
    static void ShowRoom<TLayer>(Template<ClosableWindowCtrl> template, string id, string title, LeaguesWindowOptions told) where TLayer : OverlayLayer<TLayer> => Show<TLayer>(template, new LeaguesWindowOptions
    {
        windowId = id, title = title, hasMask = false, noQueue = true, closableOnExitButton = true, leagues = told.leagues, pool = told.pool, time = told.time, isHot = told.isHot,
    });
}
