/*
 * Fills the pill with a short fraction and a count of 0, or with a formatted time and a two-digit
 * count.
 */
namespace Game;

sealed class HudPillSample : Sample<HudPillCtrl>
{
    protected override void Fill(HudPillCtrl made, bool isLong) =>
        (made.Icon, made.Text, made.Count) = (Sprite.Named("icon_defense"), isLong ? Texts.Time(2_505_600) : "2/3", isLong ? 12 : 0);
}
