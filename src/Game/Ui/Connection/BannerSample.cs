/*
 * Shows a banner with a short or a long reconnect message, set before the banner slides in.
 */
namespace Game;

sealed class BannerSample : Sample<BannerCtrl>
{
    protected override void Fill(BannerCtrl made, bool isLong)
    {
        made.Message.Text = isLong ? "Auto Reconnecting... please check your network connectivity!" : "Auto Reconnect... 2/3";
        made.Show();
    }
}
