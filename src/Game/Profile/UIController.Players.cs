namespace Game;

public sealed partial class UIController
{
    /// <param name="sortBy">Category of the rankings that is open first, such as "level" or "wins".</param>
    public void ShowLeaderboardWindow(string sortBy) => Show<MetroOverlayManager>(
        Templates.RankingsWindow, new RankingsWindowOptions { windowId = "leaderboard", title = "RANKINGS",
            closableOnExitButton = true, hasMask = false, sortBy = sortBy });

    /// <summary>Opens the ranking by victories in one type of fight.</summary>
    /// <param name="attackType">Code of the type on the server: "am", "bf" or "rl".</param>
    public void ShowAttackMapLeaderboard(string attackType)
    {
        var order = RankingOrder.OfFights(attackType);
        Show<MetroOverlayManager>(Templates.RankingsWindow, new RankingsWindowOptions
        {
            windowId = "map_leaderboard", title = "LEADERBOARD", closableOnExitButton = true,
            hasMask = false, orders = [order], sortBy = order.Id,
        });
    }

    /// <summary>Opens the profile of a player after a click on the portrait. Does nothing during the tutorial.</summary>
    /// <param name="asksFirst">True to ask for confirmation, because the player may have clicked by accident.</param>
    public void VisitProfile(UserBase user, bool asksFirst) =>
        Visit($"Visit <b>{Texts.EscapeMarkup(user.info.name)}</b>?", asksFirst && !user.isNPC, () => ShowProfile(user));

    /// <summary>Opens the page of a gang after a click on its name. Does nothing during the tutorial.</summary>
    /// <param name="asksFirst">True to ask for confirmation, because the player may have clicked by accident.</param>
    public void VisitClan(ClanBase clan, bool asksFirst) =>
        Visit($"Visit Gang <color=#66FF00><b>{Texts.EscapeMarkup(clan.info.name)}</b></color>?",
            asksFirst, () => ShowClanWindowSingle(clan.clanId));

    void Visit(string question, bool asksFirst, Action open)
    {
        if (TutorialManager.instance.tutorialActive) return;
        if (asksFirst) Confirm(question, "", ["Cancel", "Yes, Continue"], answer => { if (answer == 1) open(); });
        else open();
    }
}
