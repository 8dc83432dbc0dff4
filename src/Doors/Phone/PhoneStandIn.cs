/*
 * Turns phone features into dialogs of UIController and log lines, with the mood deciding whether
 * haptics are reported and whether sharing shows anything.
 */
namespace Doors.Phone;

/// <summary>Simulated phone. It shows messages and pages in the game, and logs vibrations.</summary>
public sealed class PhoneStandIn(Mood mood) : IPhone
{
    public bool IsGone => false;

    public bool HasHaptics => mood != Mood.Refuses;

    public void Vibrate(Haptic kind) => Util.Log($"The phone trembles: {kind}");

    public void Share(string subject, string message)
    {
        if (mood != Mood.Stalls)
            UIController.instance?.Confirm(Texts.EscapeMarkup(subject), Texts.EscapeMarkup(message), ["Not Now", "Send"], static _ => { });
    }

    /// <summary>
    /// Answers are indexes into the button list, so 1 is "Read" and 0 closes without opening the
    /// browser.
    /// </summary>
    public void ShowPage(string url, string title) => UIController.instance?.Confirm(title, url, ["Close", "Read"], answer =>
    {
        if (answer == 1) Launch.instance.Browser.Open(url);
    });
}
