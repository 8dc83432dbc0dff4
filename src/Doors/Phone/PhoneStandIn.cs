namespace Doors.Phone;

/// <summary>Shows what would be sent, and notes when it would tremble.</summary>
public sealed class PhoneStandIn(Mood mood) : IPhone
{
    public bool IsGone => false;

    public bool HasHaptics => mood != Mood.Refuses;

    public void Vibrate(Haptic kind) => Util.Log($"The phone trembles: {kind}");

    public void Share(string subject, string message)
    {
        if (mood != Mood.Stalls) UIController.instance?.Confirm(Texts.Plain(subject), Texts.Plain(message), ["Not Now", "Send"], static _ => { });
    }
}
