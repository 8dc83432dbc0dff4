using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// Emoji and flags in texts. All fonts of the game contain them, so most labels don't need this class.
/// Chat messages are set through it, because messages that consist only of emoji are shown larger.
/// </summary>
public static class UnityUIEmoji
{
    const char Variation = '\uFE0F'; // variation selector: requests a picture instead of a letter, but is often omitted

    /// <summary>All available pictures, by the characters that represent them.</summary>
    public static IReadOnlyDictionary<string, Sprite> Pictures { get; } = Load("emoji", "flags");

    /// <summary>Emoji that players can choose from, in the order in which they are shown.</summary>
    public static IReadOnlyList<string> Smileys { get; } = [.. ReadNames("emoji").Select(GetConvertedString)];

    /// <summary>Converts code points such as "1f1fa-1f1f8" to text.</summary>
    public static string GetConvertedString(string inputString) =>
        string.Concat(inputString.Split('-')
            .Select(static part => new Rune(int.Parse(part, NumberStyles.HexNumber, CultureInfo.InvariantCulture)).ToString()));

    /// <summary>Shows a text that was written by a player.</summary>
    /// <param name="textToEdit">Label for the text. Stays unchanged while the scope is hidden.</param>
    /// <param name="defaultFontSize">Font size for texts with letters; -1 keeps the current size.</param>
    /// <param name="emojiOnlyFontSize">Font size for texts that consist only of emoji; -1 keeps the current size.</param>
    /// <param name="scope">Component whose visibility is checked. If null, the label is checked.</param>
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
