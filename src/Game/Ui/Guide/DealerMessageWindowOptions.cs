namespace Game;

public class DealerMessageWindowOptions : ClosableWindowOptions
{
    /// <summary>Darkens what is behind the guide.</summary>
    public bool enableMask;

    public bool animateDealerIn = true, animateDealerOut = true;

    /// <summary>Seconds after which it goes on by itself; never when it is not above 0.</summary>
    public float autoCloseTimeout = -1;

    /// <summary>"default", or "full_height" for characters as high as the screen.</summary>
    public string characterPosition = "default";

    /// <summary>Called instead of closing the window, when the player goes on.</summary>
    public Action<DealerMessageWindowCtrl>? buttonClickCallback;

    public bool showCloseButton;

    /// <summary>A tap anywhere goes on.</summary>
    public bool isFullScreenButton = true;

    /// <summary>Names of their pictures. Without any, it is Babe who talks, alone.</summary>
    public string? characterImageSpriteNameLeft, characterImageSpriteNameRight;

    /// <summary>Loaded from this address instead.</summary>
    public string? characterImageUrlLeft;

    public string characterNameLeft = "Babe", characterNameRight = "";

    /// <summary>Heard when nothing is spoken; "none" for silence.</summary>
    public string characterSound = "gf_hey";

    /// <summary>Name of what is spoken, among the sounds of the tutorial.</summary>
    public string? voiceOver;

    public DealerMessageWindowOptions Clone() => (DealerMessageWindowOptions)MemberwiseClone();
}
