namespace Doors.Phone;

/// <summary>
/// Whether a social network may recognise the player by his phone. Where the phone leaves that to him, he is asked when he has
/// played for a while, and the game says first what it is about.
/// </summary>
/// <param name="phone">Null for one that asks nobody.</param>
public sealed class TrackingConsent(ITrackingQuestion? phone)
{
    const float SecondsOfPeace = 120;

    const string Why = "Welcome to the world of Vornhaven!!!\nWho wouldn't like to show-off with some chosen content.\n"
        + "Would you mind giving consent for app tracking for that?";

    public bool IsAuthorized => phone is null or { Answer: true };

    /// <param name="callback">Told when he has decided, or at once if there is nothing to decide.</param>
    public void Check(Action callback)
    {
        if (phone is { Answer: null }) Main.instance?.Run(Ask(phone, callback));
        else callback();
    }

    static IEnumerator<Wait> Ask(ITrackingQuestion phone, Action callback)
    {
        yield return Wait.Seconds(SecondsOfPeace);
        yield return Wait.Until(static () => PlayModeOverlayWindowCtrl.HasTimeForMore);
        UIController.instance?.Confirm("App Tracking Transparency", Why, ["YAH!!!"], _ => phone.Ask(callback));
    }
}
