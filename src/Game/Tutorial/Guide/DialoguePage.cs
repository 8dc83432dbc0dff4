using Catalogue;

namespace Game;

/// <summary>What somebody of the cast says: his words, picture and voice, as the dialogues have them.</summary>
public sealed class DialoguePage
{
    /// <summary>Seconds after which it goes on by itself.</summary>
    const float Patience = 10;

    static readonly Dictionary<string, string> Portraits = new()
    {
        ["Biggie B"] = "biggie_b", ["Uncle Vin"] = "uncle_vin",
        ["Firebirds & Bazookas"] = "mercs_bazookas", ["Mercs"] = "mercs", ["Thugs"] = "mobs",
    };

    /// <summary>Pictures of all who speak, or are spoken of, while the player is shown round.</summary>
    public static readonly IReadOnlyList<string> Faces = ["girl_default", "girl_attack", "girl_back", "pub_guy", .. Portraits.Values];

    readonly Items.ItemConf? _line;

    DialoguePage(Items.ItemConf? line) => _line = line;

    public string Speaker => _line?.locale.Get("n") ?? "";
    public string Words => Texts.Lines(_line?.locale.Get("v") ?? "");

    /// <summary>Null for nobody who is seen.</summary>
    public string? Portrait => _line?.data["C"]?["character"]?.Text is { } name and not "none" ? name : null;

    /// <summary>Null where nothing is spoken.</summary>
    public string? Voice => _line is { } line ? Items.instance.GetLinked(line, "voice")?.name : null;

    /// <summary>
    /// Once the doors between two scenes have opened, and the player has closed the menu: nobody talks across his settings, and over
    /// the way out of them.
    /// </summary>
    public static Wait Turn => Wait.Until(
        static () => TransitionWindowCtrl.instance is null && MetroOverlayManager.instance is not { ActiveMetroWindow: not null });

    string Other => _line?.data["C"]?["other"]?.Text ?? "";

    static Frame Red => Styles.NameTag.Frame! with { Top = new(0xFF4A4A), Bottom = new(0xB0121E) };

    public static DialoguePage Of(string line) => new(Items.instance.GetGroupItem("DIALOGUES", line));

    /// <summary>A word or two over somebody's head.</summary>
    /// <param name="voice">Instead of the one that the line has.</param>
    public static void Exclaim(string line, Thing speaker, string? voice = null)
    {
        var page = Of(line);
        SceneController.instance!.uiHelper.Say(speaker, $"<color=#1E9E4A>{page.Words}</color>");
        SoundController.instance.Play(voice ?? page.Voice ?? "");
    }

    /// <summary>Says it. A click goes on at once, also in the middle of a word.</summary>
    /// <param name="sound">Heard where nothing is spoken.</param>
    public IEnumerator<Wait> Say(string sound = "none")
    {
        yield return Turn;
        bool isRead = false;
        DealerMessageWindowCtrl? open = null;
        UIController.instance!.ShowDealerMessageWindowBottom(
            new()
            {
                noQueue = true, // the next page does not wait until the last one has faded
                autoCloseTimeout = Patience, voiceOver = Voice, characterSound = sound,
                characterNameLeft = Speaker, characterImageSpriteNameLeft = Portrait ?? "",
                characterNameRight = Other, characterImageSpriteNameRight = Other == "" ? null : Portraits[Other],
                initCallback = window =>
                {
                    open = (DealerMessageWindowCtrl)window;
                    if (Other == "Biggie B") open.CharacterNameRight.Frame = Red;
                    if (MissionResultWindowCtrl.instance is not null) UIController.StandAside(window);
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
            if (!isRead) open.OrNull()?.Close(); // whoever leads the player has gone
        }
    }
}
