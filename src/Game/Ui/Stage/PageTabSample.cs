/*
 * The long variant passes null and so previews the tab of the open page, the short one a tab that
 * can be clicked.
 */
namespace Game;

sealed class PageTabSample : Sample<PageTabCtrl>
{
    protected override void Fill(PageTabCtrl made, bool isLong) => made.Show("icon_hire_merc", isLong ? null : () => { });
}
