using Catalogue;

namespace Game;

/// <summary>A line of dialogue: text, portrait and voice of a character, as defined in the configuration.</summary>
public sealed class DialoguePage
{
    /// <summary>Seconds until the page closes by itself.</summary>
    const float AutoCloseSeconds = 10;

    static readonly Dictionary<string, string> Portraits = new()
    {
        ["Biggie B"] = "biggie_b", ["Uncle Vin"] = "uncle_vin",
        ["Firebirds & Bazookas"] = "mercs_bazookas", ["Mercs"] = "mercs", ["Thugs"] = "mobs",
    };

    /// <summary>Portraits of all characters that speak or are mentioned in the tutorial.</summary>
    public static readonly IReadOnlyList<string> Faces = ["girl_default", "girl_attack", "girl_back", "pub_guy", .. Portraits.Values];

    readonly Items.ItemConf? _line;

    DialoguePage(Items.ItemConf? line) => _line = line;

    public string Speaker => _line?.locale.Get("n") ?? "";
    public string Words => Texts.UnescapeLineBreaks(_line?.locale.Get("v") ?? "");

    /// <summary>Null if the speaker is not shown.</summary>
    public string? Portrait => _line?.data["C"]?["character"]?.Text is { } name and not "none" ? name : null;

    /// <summary>Name of the voice recording. Null if there is none.</summary>
    public string? Voice => _line is { } line ? Items.instance.GetLinked(line, "voice")?.name : null;

    /// <summary>
    /// False during the transition between two scenes and while the menu is open, so that no dialogue covers the player's settings.
    /// At home, also false until finished buildings have been celebrated, because their pages would cover the dialogue.
    /// </summary>
    public static bool IsTurn => TransitionWindowCtrl.instance is null
        && MetroOverlayManager.instance is not { ActiveMetroWindow: not null } && !IsCelebrating;

    /// <summary>
    /// Waits until a dialogue can be shown. This takes a frame even if <see cref="IsTurn"/>
    /// is true, so a page that follows another one has to check it first.
    /// </summary>
    public static Wait Turn => Wait.Until(static () => IsTurn);

    static bool IsCelebrating => UpgradeCompleteWindowCtrl.instance is not null
        || SceneController.instance is { sceneMode: SceneModes.Play } && UIController.instance is { IsCelebrating: true };

    string Other => _line?.data["C"]?["other"]?.Text ?? "";

    static Frame Red => Styles.NameTag.Frame! with { Top = new(0xFF4A4A), Bottom = new(0xB0121E) };

    public static DialoguePage Of(string line) => new(Items.instance.GetGroupItem("DIALOGUES", line));

    /// <summary>Shows a few words above a character's head.</summary>
    /// <param name="voice">Sound to play instead of the line's own.</param>
    public static void Exclaim(string line, Thing speaker, string? voice = null)
    {
        var page = Of(line);
        SceneController.instance!.uiHelper.Say(speaker, $"<color=#1E9E4A>{page.Words}</color>");
        SoundController.instance.Play(voice ?? page.Voice ?? "");
    }

    /// <summary>Shows the page until it is closed. A click continues immediately, even before the voice has finished.</summary>
    /// <param name="sound">Sound for lines without a voice recording.</param>
    public IEnumerator<Wait> Say(string sound = "none")
    {
        if (!IsTurn) yield return Turn;
        bool isRead = false;
        DealerMessageWindowCtrl? open = null;
        UIController.instance!.ShowDealerMessageWindowBottom(
            new()
            {
                noQueue = true, // don't wait until the previous page has faded out
                autoCloseTimeout = AutoCloseSeconds, voiceOver = Voice, characterSound = sound,
                characterNameLeft = Speaker, characterImageSpriteNameLeft = Portrait ?? "",
                characterNameRight = Other, characterImageSpriteNameRight = Other == "" ? null : Portraits[Other],
                initCallback = window =>
                {
                    open = (DealerMessageWindowCtrl)window;
                    if (Other == "Biggie B") open.CharacterNameRight.Frame = Red;
                    if (MissionResultWindowCtrl.instance is not null) UIController.PlaceBesideJobWindow(window);
                    window.OnClose += _ => isRead = true;
                },
                buttonClickCallback = window =>
                {
                    isRead = true;
                    window.Close();
                },
            },
            new() { message = Words, buttonText = _line?.locale.Get("btn"), flipBubble = Speaker == "" });
        try
        {
            while (!isRead) yield return Wait.Frame;
        }
        finally
        {
            if (!isRead) open.OrNull()?.Close(); // if the tutorial was stopped meanwhile
        }
    }
}
