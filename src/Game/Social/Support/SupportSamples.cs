/*
 * Samples for the support window, both forms of the release notes popup, and a single developer
 * post. Open goes through the UI controller as the game does, while Fill passes invented content
 * straight to the control.
 */
using Catalogue;

namespace Game;

sealed class DevsWindowSample : Sample<DevsWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowDevsWindow();

    protected override void Fill(DevsWindowCtrl made, bool isLong)
    {
        made.SetTitle("SUPPORT");
        // Replaces the choice that OnCreate made from the configured mail address, so the button
        // can be seen either way.
        made.MailButton.Active = isLong;
        TabsWidgetTabOptions[] tabs = [new() { text = "RELEASE NOTES" }, new() { text = "FEEDBACKS" }];
        made.TabsWidget!.SetOptions(new TabsWidgetOptions { buttonPrefab = Templates.StageTab, buttons = tabs });
    }
}

sealed class ReleaseNotesPopupWindowSample : Sample<ReleaseNotesPopupWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowReleaseNotesPopupWindow();

    /// <summary>
    /// Show hides the normal content and displays the announcement with its cards. Twelve items
    /// fill two rows of six, and one item narrows the grid to a single column. A missing group
    /// gives an empty list, which hides the grid.
    /// </summary>
    protected override void Fill(ReleaseNotesPopupWindowCtrl made, bool isLong) => made.Show(
        "New in the Hood", "Plastic flamingos, fresh from somebody's lawn.",
        [.. Items.instance.GetGroup("SCENE_ITEMS")?.AllItems().Take(isLong ? 12 : 1) ?? []]);
}

sealed class NewVersionSample : Sample
{
    public override void Open(UIController hub) => hub.ShowReleaseNotesPopupWindow(isNewVersionAvailableNote: true);
}

sealed class CommentDevsRowSample : Sample<CommentDevsRowCtrl>
{
    protected override void Fill(CommentDevsRowCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        // Starts with a line break, so that CommentDevsRowCtrl takes the VERSION text before it as
        // the heading and the repeated lines as the message.
        const string Long = "\n- Mended: the Medic healed the wrong side out of politeness, and nobody had the heart to tell him.";
        string more = isLong ? string.Concat(Enumerable.Repeat(Long, 4)) : "\n- New: tacos.";
        made.Show(MadeUpLine.Create(isLong, $"VERSION 0.3: {(isLong ? "EVERYTHING THAT NOBODY HAD ASKED FOR" : "TACOS")}{more}"));
    }
}
