using Catalogue;

namespace Game;

/// <summary>What is said. A click goes on at once, also in the middle of a word.</summary>
public sealed partial class Welcome
{
    /// <summary>Seconds after which a page goes on by itself.</summary>
    const float Patience = 10;

    static Frame Red => Styles.NameTag.Frame! with { Top = new(0xFF4A4A), Bottom = new(0xB0121E) };

    static readonly Dictionary<string, string> Portraits = new() { ["Biggie B"] = "biggie_b", ["Uncle Vin"] = "uncle_vin", ["Firebirds & Bazookas"] = "mercs_bazookas" };

    static void Greet(Actor actor) => Scene.uiHelper.Say(actor.Node, $"<color=#1E9E4A>{UIController.Line("BUBBLE_HEY")}</color>");

    /// <param name="line">Of the dialogues.</param>
    /// <param name="voice">What is heard of it.</param>
    /// <param name="sound">Heard where nothing is spoken.</param>
    static IEnumerator<Wait> Say(string line, string? voice, string sound = "none")
    {
        bool isRead = false;
        var page = Items.instance.GetGroupItem("DIALOGUES", line)!;
        string speaker = page.locale.Get("n"), other = page.data["C"]?["other"]?.Text ?? "", portrait = page.data["C"]?["character"]?.Text ?? "none";
        UIController.instance!.ShowDealerMessageWindowBottom(
            new()
            {
                noQueue = true, // the next page does not wait until the last one has faded
                autoCloseTimeout = Patience, voiceOver = voice, characterSound = sound,
                characterNameLeft = speaker, characterImageSpriteNameLeft = portrait == "none" ? "" : portrait,
                characterNameRight = other, characterImageSpriteNameRight = other == "" ? null : Portraits[other],
                initCallback = window =>
                {
                    if (other == "Biggie B") ((DealerMessageWindowCtrl)window).CharacterNameRight.Frame = Red;
                    window.OnClose += _ => isRead = true;
                },
                buttonClickCallback = window =>
                {
                    isRead = true;
                    window.Close();
                },
            },
            new() { message = page.locale.Get("v"), buttonText = page.locale.Get("btn"), flipBubble = speaker == "" });
        yield return Wait.Until(() => isRead);
    }
}
