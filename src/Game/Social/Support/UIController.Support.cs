using Catalogue;

namespace Game;

public sealed partial class UIController
{
    static string NotesWall => Items.instance.GetGameConfig("RELEASE_NOTES_UID", "");

    /// <summary>Opens the support window with the release notes and the feedback wall.</summary>
    public void ShowDevsWindow()
    {
        string complaints = Items.instance.GetGameConfig("DEV_WALL_UID", "");
        var notes = Feed(Templates.CommentDevsRow, FeedType.Wall, NotesWall);
        TabsWidgetTabOptions[] tabs =
        [
            ListPage("notes", "RELEASE NOTES", "gg_icon_event_notes", "Latest Game Updates", notes),
            WallPage("feedbacks", "FEEDBACKS", "gg_icon_feedback", "Developer Feedback Wall", complaints),
        ];
        Show<MetroOverlayManager>(Templates.DevsWindow, new()
        {
            windowId = "devs", title = "SUPPORT", hasMask = false, closableOnExitButton = true, tabsWidgetOptions = Tabs(tabs, "feedbacks"),
        });
    }

    /// <summary>
    /// Opens the web page with frequently asked questions. If the game runs in a browser, the page has
    /// to open directly in response to the player's click, because the browser would block it later.
    /// </summary>
    public void ShowFAQWindow()
    {
        string address = __Config.faqUrl;
        if (IHostPage.instance is not { } page) Util.OpenInAppUrl(address, "Vornhaven: FAQ");
        else
        {
            const string Question = "This will open FAQ page in your browser tab. Are you sure you want to continue?";
            Confirm("Confirm", Question, ["Cancel", "Yes, Continue"], answer =>
            {
                if (answer == 1) page.CallBrowser("OpenURL", new Dictionary<string, string> { ["url"] = address });
            }, usePointerDown: true);
        }
    }

    /// <summary>Opens the release notes.</summary>
    /// <param name="isNewVersionAvailableNote">True to announce a newer version than the installed one.</param>
    public void ShowReleaseNotesPopupWindow(bool isNewVersionAvailableNote = false) =>
        Show<WindowOverlayManager>(Templates.ReleaseNotesPopupWindow, new ReleaseNotesPopupWindowOptions
        {
            windowId = "ReleaseNotesWindow", title = "WHAT’S NEW", music = "beats_achievement", closableOnExitButton = true,
            isNewVersionAvailableNote = isNewVersionAvailableNote,
            widgets = isNewVersionAvailableNote ? [] : [Feed(Templates.CommentDevsRow, FeedType.Wall, NotesWall)],
        });
}
