namespace Game;

sealed class HudPillSample : Sample<HudPillCtrl>
{
    protected override void Fill(HudPillCtrl made, bool isLong) => (made.Icon, made.Text) = (Sprite.Named("icon_defense"), isLong ? Texts.Time(2_505_600) : "2/3");
}
