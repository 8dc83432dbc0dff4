namespace Game;

public static class Fonts
{
    public static readonly Font Bold = Load("RobotoCondensed_700Bold");
    public static readonly Font Text = Load("RobotoCondensed_500Medium", Bold);
    public static readonly Font Title = Load("Anton_400Regular", spacing: 0.045f, spare: Bold);

    static Font Load(string name, Font? bold = null, float spacing = 0, Font? spare = null) =>
        new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf")), bold, spacing) { Pictures = UnityUIEmoji.Pictures, Spare = spare };
}
