namespace Game;

public class DealerMessageWindowOptions : ClosableWindowOptions
{
    /// <summary>Darkens the background behind the characters.</summary>
    public bool enableMask;

    public bool animateDealerIn = true, animateDealerOut = true;

    /// <summary>Seconds until the message continues automatically. Never if 0 or less.</summary>
    public float autoCloseTimeout = -1;

    /// <summary>"default", or "full_height" for characters that are as high as the screen.</summary>
    public string characterPosition = "default";

    /// <summary>Called when the player continues, instead of closing the window.</summary>
    public Action<DealerMessageWindowCtrl>? buttonClickCallback;

    public bool showCloseButton;

    /// <summary>If true, a tap anywhere continues.</summary>
    public bool isFullScreenButton = true;

    /// <summary>Names of the characters' pictures. By default, Babe is on the left and nobody on the right.</summary>
    public string? characterImageSpriteNameLeft, characterImageSpriteNameRight;

    /// <summary>Address of a picture that replaces the left one.</summary>
    public string? characterImageUrlLeft;

    public string characterNameLeft = "Babe", characterNameRight = "";

    /// <summary>Sound that is played if there is no voice-over; "none" for silence.</summary>
    public string characterSound = "gf_hey";

    /// <summary>Name of the voice-over among the sounds of the tutorial; null for none.</summary>
    public string? voiceOver;

    public DealerMessageWindowOptions Clone() => (DealerMessageWindowOptions)MemberwiseClone();
}
