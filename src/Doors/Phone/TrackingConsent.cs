namespace Doors.Phone;

/// <summary>
/// Whether the social network may track the player. On phones that leave this decision
/// to the player, the game asks after some time and explains the question first.
/// </summary>
/// <param name="phone">Null for phones that don't require consent.</param>
public sealed class TrackingConsent(ITrackingQuestion? phone)
{
    const float DelaySeconds = 120;

    const string Why = "Welcome to the world of Vornhaven!!!\nWho wouldn't like to show-off with some chosen content.\n"
        + "Would you mind giving consent for app tracking for that?";

    public bool IsAuthorized => phone is null or { Answer: true };

    /// <param name="callback">Called after the decision, or immediately if none is required.</param>
    public void Check(Action callback)
    {
        if (phone is { Answer: null }) Main.instance?.Run(Ask(phone, callback));
        else callback();
    }

    static IEnumerator<Wait> Ask(ITrackingQuestion phone, Action callback)
    {
        yield return Wait.Seconds(DelaySeconds);
        yield return Wait.Until(static () => PlayModeOverlayWindowCtrl.CanShowSystemDialog);
        UIController.instance?.Confirm("App Tracking Transparency", Why, ["YAH!!!"], _ => phone.Ask(callback));
    }
}
