/*
 * Fills a stage window's title, money and tabs with sample values, longer or shorter depending on
 * isLong.
 */
namespace Game;

sealed class SceneWindowSample : Sample<SceneWindowCtrl>
{
    protected override void Fill(SceneWindowCtrl made, bool isLong) => Show(made, isLong);

    /// <summary>Fills the parts that all windows of this kind have.</summary>
    public static void Show(SceneWindowCtrl made, bool isLong)
    {
        made.ShowHead(isLong ? "Second National Bank" : "Casino", isLong ? 10 : 3);
        made.Money!.Show(SamplePlayer.Create(isLong), animate: false);
        // Without Pages, no tabs are added. A null action marks the upgrade page as open; the
        // others get an empty action.
        if (made.Pages is not null)
            foreach (string picture in (string[])["icon_info", "icon_upgrade", "icon_hire_merc", "icon_assign_space"])
                made.AddPage(picture, picture == "icon_upgrade" ? null : () => { });
    }
}
