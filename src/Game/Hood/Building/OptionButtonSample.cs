/*
 * Shows a highlighted button with a price and the new mark, or a plain one whose null Cost hides
 * the price row.
 */
namespace Game;

sealed class OptionButtonSample : Sample<OptionButtonCtrl>
{
    protected override void Fill(OptionButtonCtrl made, bool isLong) => made.Show(isLong
        ? new("upgrade", "icon_upgrade", "UPGRADE", static () => { }) { Cost = "123.456M", IsMain = true, IsNew = true }
        : new("info", "icon_info", "INFO", static () => { }));
}
