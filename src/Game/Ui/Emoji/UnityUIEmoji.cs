using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// Emoji and flags in texts. Every face of the game knows them and draws them among its letters, so a text needs nothing but to
/// be set; what players write in chats goes through here, because a message of nothing but emoji is shown large.
/// </summary>
public static class UnityUIEmoji
{
    const char Variation = '\uFE0F'; // asks for a picture instead of a letter; many leave it out

    /// <summary>What can be shown, by the characters that make up one.</summary>
    public static IReadOnlyDictionary<string, Sprite> Pictures { get; } = Load("emoji", "flags");

    /// <summary>Those to choose from, in their order.</summary>
    public static IReadOnlyList<string> Smileys { get; } = [.. ReadNames("emoji").Select(GetConvertedString)];

    /// <summary>"1f1fa-1f1f8" becomes the text that it stands for.</summary>
    public static string GetConvertedString(string inputString) =>
        string.Concat(inputString.Split('-')
            .Select(static part => new Rune(int.Parse(part, NumberStyles.HexNumber, CultureInfo.InvariantCulture)).ToString()));

    /// <summary>Shows a text that players have written.</summary>
    /// <param name="textToEdit">Left alone while its scope is hidden.</param>
    /// <param name="defaultFontSize">-1 leaves the size that it has.</param>
    /// <param name="emojiOnlyFontSize">For a text without a single letter.</param>
    /// <param name="scope">Its own label when there is none.</param>
    public static void SetUITextThatHasEmoji(Label textToEdit, string inputString,
        int defaultFontSize = -1, int emojiOnlyFontSize = -1, Component? scope = null)
    {
        if (!(scope?.Node ?? textToEdit).ActiveInTree) return;
        if (defaultFontSize != -1 && emojiOnlyFontSize != -1)
            textToEdit.FontSize = IsOnlyEmoji(inputString) ? emojiOnlyFontSize : defaultFontSize;
        textToEdit.Text = inputString;
    }

    public static bool IsOnlyEmoji(string text)
    {
        bool any = false;
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            if (char.IsWhiteSpace(text[i])) continue;
            if (!Pictures.ContainsKey(text.Substring(i, length))) return false;
            any = true;
        }
        return any;
    }

    static Dictionary<string, Sprite> Load(params string[] sheets)
    {
        Dictionary<string, Sprite> pictures = [];
        foreach (string sheet in sheets)
        {
            foreach (string name in ReadNames(sheet))
            {
                string text = GetConvertedString(name);
                pictures[text] = pictures[text.Replace($"{Variation}", "")] = Sprite.Named(name);
            }
        }
        return pictures;
    }

    static IEnumerable<string> ReadNames(string sheet) =>
        File.ReadLines(Path.Combine(AppContext.BaseDirectory, "art", sheet + ".txt")).Select(static line => line.Split('\t')[0]);
}
