namespace Doors.Push;

/// <summary>Gives this device an address, and never writes to it.</summary>
public sealed class PushStandIn(Mood mood) : IPushService
{
    public void Begin(Action<string> known, Action opened)
    {
        if (mood is Mood.Serves or Mood.Lies) known(mood == Mood.Serves ? "phone-1" : "");
    }
}
