namespace Game;

public sealed class TutorialWindowMessageItemOptions : ClosableWindowOptions
{
    /// <summary>Control that the player has to tap. The pointer closes when the control disappears.</summary>
    public Box? target;

    /// <summary>Short text beside the hand.</summary>
    public string? message;

    /// <summary>Text, portrait and name of the speaker. Without a text, there is no speech bubble.</summary>
    public string? characterMessage, characterImageSpriteNameLeft;
    public string characterNameLeft = "Babe";

    /// <summary>Number of taps until the pointer closes.</summary>
    public int clickCount = 1;

    /// <summary>Seconds until the pointer appears.</summary>
    public float waitTime;

    /// <summary>Seconds after which the target is tapped automatically. Never if 0 or less.</summary>
    public float autoCloseTimeout = -1;

    /// <summary>True if taps elsewhere and the back key also close the pointer.</summary>
    public bool closeOnOutsideClick;

    /// <summary>Name of the voice recording, in the tutorial's group of sounds.</summary>
    public string? voiceOver;

    /// <summary>Called when the player has tapped the target.</summary>
    public Action? callback;
}
