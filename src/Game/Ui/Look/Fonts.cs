namespace Game;

public static class Fonts
{
    /// <summary>Each can stand in for another whose file is missing or damaged.</summary>
    static readonly string[] Files = ["RobotoCondensed_700Bold", "RobotoCondensed_500Medium", "Anton_400Regular"];

    public static readonly Font Bold = Load(Files[0]);
    public static readonly Font Text = Load(Files[1], Bold);
    public static readonly Font Title = Load(Files[2], spacing: 0.045f, spare: Bold);

    static Font Load(string name, Font? bold = null, float spacing = 0, Font? spare = null)
    {
        foreach (string file in Files.Prepend(name))
        {
            try
            {
                return new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", file + ".ttf")), bold, spacing) { Pictures = UnityUIEmoji.Pictures, Spare = spare };
            }
            catch (Exception error)
            {
                Console.Error.WriteLine($"The font {file} cannot be used: {error.Message}");
            }
        }
        throw new FileNotFoundException("No font of the game can be used. Install it anew.");
    }
}
