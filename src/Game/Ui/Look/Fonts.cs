/*
 * Loads the interface fonts when the class is first used, and fonts for other scripts on demand.
 * Load tries files until Read succeeds, while Lend picks a font for a character that the main font
 * lacks.
 */
namespace Game;

public static class Fonts
{
    /// <summary>Each font can replace another one whose file is missing or damaged.</summary>
    static readonly string[] Files = ["RobotoCondensed_700Bold", "RobotoCondensed_500Medium", "Anton_400Regular"];

    /// <summary>
    /// Fonts for other scripts in texts written by players. They are large, so each is loaded when its first letter appears.
    /// </summary>
    static readonly Dictionary<string, Font?> Others = [];

    /// <summary>
    /// Static fields are initialised in textual order: Files and Others have to precede the fonts,
    /// and Bold has to precede Text, which receives it as an argument.
    /// </summary>
    public static readonly Font Bold = Load(Files[0]);
    public static readonly Font Text = Load(Files[1], Bold);
    public static readonly Font Title = Load(Files[2], spacing: 0.045f,
        lender: static character => Bold.Has(character) ? Bold : Lend(character));

    static Font Load(string name, Font? bold = null, float spacing = 0, Func<int, Font?>? lender = null)
    {
        // The requested file comes first, then all of Files in order. A missing Anton_400Regular
        // is thus replaced by RobotoCondensed_700Bold, with the spacing and lender of the title.
        foreach (string file in Files.Prepend(name))
            if (Read(file, bold, spacing, lender ?? Lend) is { } font) return font;
        throw new FileNotFoundException("None of the game's fonts can be used. Please install the game again.");
    }

    static Font? Lend(int character)
    {
        // For example, 0x4E2D lies between 0x2E80 and 0xD7B0 and selects WenQuanYiMicroHei, while
        // Cyrillic 0x416 matches no range and gives null.
        string? file = character switch
        {
            >= 0x590 and < 0x600 or >= 0xFB1D and < 0xFB50 => "NotoSansHebrew_700Bold",
            >= 0x600 and < 0x780 or >= 0xFB50 and < 0xFE00 or >= 0xFE70 and < 0xFEFF => "NotoSansArabic_700Bold",
            // Chinese, Japanese, Korean
            >= 0x1100 and < 0x1200 or >= 0x2E80 and < 0xD7B0 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 => "WenQuanYiMicroHei",
            _ => null,
        };
        if (file is null) return null;
        // A failed load is stored as null too, so a damaged file is read and reported only once.
        if (!Others.TryGetValue(file, out var font)) Others[file] = font = Read(file);
        return font;
    }

    static Font? Read(string file, Font? bold = null, float spacing = 0, Func<int, Font?>? lender = null)
    {
        try
        {
            return new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", file + ".ttf")),
                bold, spacing) { Pictures = UnityUIEmoji.Pictures, FallbackFont = lender };
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"The font {file} cannot be used: {error.Message}");
            return null;
        }
    }
}
