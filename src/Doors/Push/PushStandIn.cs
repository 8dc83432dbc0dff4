namespace Doors.Push;

/// <summary>Simulated push service. It assigns an address to this device, but never sends messages.</summary>
public sealed class PushStandIn(Mood mood) : IPushService
{
    public void Begin(Action<string> known, Action opened)
    {
        if (mood is Mood.Serves or Mood.Lies) known(mood == Mood.Serves ? "phone-1" : "");
    }
}
