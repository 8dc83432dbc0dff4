namespace Game;

/// <summary>Kinds of haptic feedback.</summary>
public enum Haptic { None, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact }

/// <summary>Functions that phones have and computers don't.</summary>
public interface IPhone : IDestroyable
{
    /// <summary>Null on a computer.</summary>
    static IPhone? instance
    {
        get => Single<IPhone>.It;
        set => Single<IPhone>.It = value;
    }

    /// <summary>False if the phone only has simple vibration.</summary>
    bool HasHaptics { get; }

    void Vibrate(Haptic kind);

    /// <summary>Opens the share dialog, in which the player chooses an app and a recipient.</summary>
    void Share(string subject, string message);

    /// <summary>Shows a web page inside the game.</summary>
    void ShowPage(string url, string title);
}
