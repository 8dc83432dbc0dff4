namespace Doors.Updates;

/// <summary>Simulated app store with a new version. The installation always fails, so that the resulting messages can be tested.</summary>
public sealed class UpdateStandIn(Mood mood) : IUpdateService
{
    const float LoadingSeconds = 4;

    public UpdateInfo Newer { get; set; } = new(UpdateState.Available,
        Priority: 2, __Config.versionCode + 1, AllowsImmediate: true, AllowsFlexible: true);

    public int SystemLevel { get; set; } = 34;

    public void Ask(Action<UpdateInfo?> then)
    {
        if (mood != Mood.Stalls) Main.instance?.After(1, () => then(mood == Mood.Refuses ? null : Newer));
    }

    public void Start(bool isImmediate, Action<bool, string> then)
    {
        if (mood == Mood.Dies) return;
        Main.instance?.After(LoadingSeconds, () => then(!isImmediate, isImmediate ? "ErrorInstallNotAllowed" : ""));
    }

    public void Complete(Action<string> then) =>
        Main.instance?.After(1, () => then(mood == Mood.Lies ? "ErrorInvalidRequest" : "ErrorInstallNotAllowed"));
}
