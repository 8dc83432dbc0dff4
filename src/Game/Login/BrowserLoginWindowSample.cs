/*
 * Writes the waiting message directly, with a longer or shorter provider name in the same
 * sentence.
 */
namespace Game;

sealed class BrowserLoginWindowSample : Sample<BrowserLoginWindowCtrl>
{
    protected override void Fill(BrowserLoginWindowCtrl made, bool isLong) =>
        made.Message.Text = $"Sign in to {(isLong ? "Google Play Games" : "Google")} in your browser.\nThen come back: the game carries on by itself.";
}
