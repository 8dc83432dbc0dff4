namespace Game;

public sealed partial class UIController
{
    /// <param name="sortBy">What the players are compared by, such as "level" or "wins".</param>
    public void ShowLeaderboardWindow(string sortBy) => Show<MetroOverlayManager>(
        Templates.RankingsWindow, new RankingsWindowOptions { windowId = "leaderboard", title = "RANKINGS",
            closableOnExitButton = true, hasMask = false, sortBy = sortBy });

    /// <summary>Who has won most fights of one kind.</summary>
    /// <param name="attackType">By the code that the server has for it: "am", "bf" or "rl".</param>
    public void ShowAttackMapLeaderboard(string attackType)
    {
        var order = RankingOrder.OfFights(attackType);
        Show<MetroOverlayManager>(Templates.RankingsWindow, new RankingsWindowOptions
        {
            windowId = "map_leaderboard", title = "LEADERBOARD", closableOnExitButton = true,
            hasMask = false, orders = [order], sortBy = order.Id,
        });
    }

    /// <summary>From a portrait. Nobody leaves while he is being talked to.</summary>
    /// <param name="asksFirst">The player may have hit it by chance.</param>
    public void VisitProfile(UserBase user, bool asksFirst) =>
        Visit($"Visit <b>{Texts.Plain(user.info.name)}</b>?", asksFirst && !user.isNPC, () => ShowProfile(user));

    /// <inheritdoc cref="VisitProfile"/>
    public void VisitClan(ClanBase clan, bool asksFirst) =>
        Visit($"Visit Gang <color=#66FF00><b>{Texts.Plain(clan.info.name)}</b></color>?",
            asksFirst, () => ShowClanWindowSingle(clan.clanId));

    void Visit(string question, bool asksFirst, Action open)
    {
        if (TutorialManager.instance.tutorialActive) return;
        if (asksFirst) Confirm(question, "", ["Cancel", "Yes, Continue"], answer => { if (answer == 1) open(); });
        else open();
    }
}
