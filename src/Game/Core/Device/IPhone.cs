namespace Game;

/// <summary>How a phone can tremble in the player's hand.</summary>
public enum Haptic { None, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact }

/// <summary>What a phone can do and a computer can't.</summary>
public interface IPhone : IMortal
{
    /// <summary>Null on a computer.</summary>
    static IPhone? instance
    {
        get => Single<IPhone>.It;
        set => Single<IPhone>.It = value;
    }

    /// <summary>Off: it knows one way to tremble, and that is a rough one.</summary>
    bool HasHaptics { get; }

    void Vibrate(Haptic kind);

    /// <summary>The player chooses to whom it goes, and by which of his programs.</summary>
    void Share(string subject, string message);

    /// <summary>Without leaving the game.</summary>
    void ShowPage(string url, string title);
}
