namespace Game;

public sealed partial class UIController
{
    /// <summary>Pages on which players meet, by their templates. Nothing opens as long as there is none.</summary>
    internal const string Replays = "replay.GameReplaysWindow";

    /// <param name="defaultTab">The page that is open first.</param>
    public void ShowProfile(UserBase user, string defaultTab = "stats")
    {
        string id = $"profile_{user.userId}";
        if (MetroOverlayManager.instance?.ActiveMetroWindow?.GetOptions()?.windowId == id) Flier("Hey! You are in this user profile already.");
        else Show<MetroOverlayManager>(Templates.ProfileWindow, new ProfileWindowOptions { windowId = id, title = "PROFILE", closableOnExitButton = true, hasMask = false, user = user, tab = defaultTab });
    }

    /// <summary>Whom the player respects.</summary>
    public void ShowLikesWindow() => Show<MetroOverlayManager>(Templates.ScrollWindow, new ScrollWindowOptions
    {
        windowId = "likes", title = "MY RESPECTS", closableOnExitButton = true, closeOnMaskClick = true, widgets = [new() { prefab = Templates.LikedUserList, options = new LikeListWidgetOptions() }],
    });

    /// <param name="sortBy">What the players are compared by, such as "level" or "wins".</param>
    public void ShowLeaderboardWindow(string sortBy) => Show<MetroOverlayManager>(
        Templates.RankingsWindow, new RankingsWindowOptions { windowId = "leaderboard", title = "RANKINGS", closableOnExitButton = true, hasMask = false, sortBy = sortBy });

    public void ShowGameReplays(string userId) => Show<MetroOverlayManager>(Page(Replays), new() { windowId = $"replays_{userId}", title = "REPLAYS" });

    /// <summary>From a portrait. Nobody leaves while he is being talked to.</summary>
    /// <param name="asksFirst">The player may have hit it by chance.</param>
    public void VisitProfile(UserBase user, bool asksFirst) => Visit($"Visit <b>{Texts.Plain(user.info.name)}</b>?", asksFirst && !user.isNPC, () => ShowProfile(user));

    /// <inheritdoc cref="VisitProfile"/>
    public void VisitClan(ClanBase clan, bool asksFirst) =>
        Visit($"Visit Gang <color=#66FF00><b>{Texts.Plain(clan.info.name)}</b></color>?", asksFirst, () => ShowClanWindowSingle(clan.clanId));

    void Visit(string question, bool asksFirst, Action open)
    {
        if (TutorialManager.instance.tutorialActive) return;
        if (asksFirst) Confirm(question, "", ["Cancel", "Yes, Continue"], answer => { if (answer == 1) open(); });
        else open();
    }

    static Template<ClosableWindowCtrl>? Page(string slot) => Templates.All.GetValueOrDefault(slot) as Template<ClosableWindowCtrl>;
}
