/*
 * Previews the login window with three built-in handlers as buttons; the long variant adds the
 * guest button and a failure message of two lines.
 */
namespace Game;

sealed class LoginWindowSample : Sample<LoginWindowCtrl>
{
    protected override void Fill(LoginWindowCtrl made, bool isLong)
    {
        ILoginHandler[] ways = [Login.instance.testLoginHandler, Login.instance.simLoginHandler, Login.instance.deviceLoginHandler];
        made.ShowButtons(ways, hasGuests: isLong);
        made.Status.Text = isLong ? "Failed to connect Google Play Games\nIt isn't answering. Please try again later." : "Connecting to Google...";
        made.AutoLoginMessage.Active = false;
    }
}
