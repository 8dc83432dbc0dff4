namespace Game;

public sealed class TutorialWindowMessageItemOptions : ClosableWindowOptions
{
    /// <summary>What the player is to tap. Once it has gone, there is nothing to point at.</summary>
    public Box? target;

    /// <summary>A word or two right beside the hand.</summary>
    public string? message;

    /// <summary>What somebody says about it, his picture, and his name.</summary>
    public string? characterMessage, characterImageSpriteNameLeft;
    public string characterNameLeft = "Babe";

    /// <summary>Taps that it takes.</summary>
    public int clickCount = 1;

    /// <summary>Seconds until it shows.</summary>
    public float waitTime;

    /// <summary>Seconds after which it goes on as if the target had been tapped; never when it is not above 0.</summary>
    public float autoCloseTimeout = -1;

    /// <summary>A tap beside the target ends it, too, and so does the back key.</summary>
    public bool closeOnOutsideClick;

    /// <summary>Name of what is spoken, among the sounds of the tutorial.</summary>
    public string? voiceOver;

    /// <summary>Told when the player has done it.</summary>
    public Action? callback;
}
