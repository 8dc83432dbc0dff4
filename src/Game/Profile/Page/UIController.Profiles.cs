/*
 * Opens the profile window and the list windows for respected players and family, all through
 * MetroOverlayManager. ShowProfile derives a window id, stops if that window is already the active
 * one, and otherwise passes on the tabs from ProfilePages. ProfilePages decides by the kind of
 * user which tabs exist. ProfileWindowCtrl then selects the tab whose buttonId equals defaultTab.
 */
using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <param name="defaultTab">The page that is open first: "dova", "stats", "rep", "skill" or "wall".</param>
    /// <param name="newFeedItem">See <see cref="FeedListWidgetOptions.newFeedItem"/>.</param>
    public void ShowProfile(UserBase user, string defaultTab = "stats", FeedItem? newFeedItem = null)
    {
        // The key of a new feed item is part of the id, so a profile opened for such an item
        // counts as another window than the plain profile of the same user. Without an item, the
        // null adds nothing to the id.
        string id = $"profile_{user.userId}{newFeedItem?.key}";
        // Compares with the active window only. Each null on the way makes the comparison fail,
        // and the profile opens.
        if (MetroOverlayManager.instance?.ActiveMetroWindow?.GetOptions()?.windowId == id)
        {
            Flier("Hey! You are in this user profile already.");
            return;
        }
        Show<MetroOverlayManager>(Templates.ProfileWindow, new ProfileWindowOptions
        {
            windowId = id, title = "PROFILE", closableOnExitButton = true,
            hasMask = false, user = user, pages = ProfilePages(user, newFeedItem), tab = defaultTab,
        });
    }

    /// <summary>Opens the list of players whom the user respects.</summary>
    public void ShowLikesWindow() => Show<MetroOverlayManager>(Templates.RoomSheet, new()
    {
        windowId = "likes", title = "MY RESPECTS", hasMask = false, closableOnExitButton = true,
        widgets = [Widget(Templates.LikedUserList, new LikeListWidgetOptions())],
    });

    /// <summary>Opens the list of the player's family.</summary>
    public void ShowCrimeFamilyWindow() => Show<MetroOverlayManager>(Templates.RoomSheet, new()
    {
        windowId = "crime_family", title = "CRIME FAMILY", hasMask = false, closableOnExitButton = true,
        widgets = [Widget(Templates.CrimeFamilyListWidget, new CrimeFamilyListWidgetOptions())],
    });

    internal static TabsWidgetTabOptions[] ProfilePages(UserBase user, FeedItem? newFeedItem = null)
    {
        var (isMe, news) = (user == User.instance, User.instance.atomic.profileCommentCount);
        // Built first, because it is the only page that bosses and NPCs get.
        var stats = Tab("stats", "STATS", "icon_stats", Widget(Templates.ProfileStatsTab, new ProfileStatsTabOptions { user = user }));
        if (user.isBossFight || user.isNPC) return [stats];
        // Created for other players too, but added to the result below only on the user's own
        // profile.
        var skills = Tab("skill", "SKILLS", "icon_skill_white", Widget(Templates.SkillPointsWidget, new SkillPointsWidgetOptions()));
        // The comment count belongs to the user, so news is marked only on the user's own wall.
        var wall = WallPage(
            "wall", "WALL", "icon_comment", "Public Profile Wall", user.userId, newFeedItem: newFeedItem, hasNews: isMe && news > 0);
        // only the owner can write on the wall with the release notes
        if (!isMe && user.userId == Items.instance.GetGameConfig("RELEASE_NOTES_UID", "")) wall.footerWidgets = [];
        (skills.badgeText, wall.badgeText) = (BadgeOf(SkillPointsWidgetCtrl.CountNew()), BadgeOf(isMe ? news : 0));
        (skills.clearBadgeOnSelection, wall.clearBadgeOnSelection) = (true, true);
        // This is the order on screen: dova, stats, rep, skill, wall on the user's own profile,
        // and the same without skill for others.
        return
        [
            Tab("dova", "DOVA", "icon_attack_white",
                Widget(Templates.SummaryInfoListWidget, new SummaryInfoListWidgetOptions { user = user })), stats,
            ListPage("rep", "REPS", "icon_badges", "REP Badges",
                Widget(Templates.AchievementProfileListWidget, new AchievementProfileListWidgetOptions { user = user })),
            .. isMe ? [skills] : Array.Empty<TabsWidgetTabOptions>(), wall,
        ];

        // Null instead of a "0" badge when there is nothing new.
        static string? BadgeOf(long count) => count > 0 ? Texts.Badge(count) : null;
    }
}
