namespace Game;

public static class Fonts
{
    public static readonly Font Bold = Load("RobotoCondensed_700Bold");
    public static readonly Font Text = Load("RobotoCondensed_500Medium", Bold);
    public static readonly Font Title = Load("Anton_400Regular", spacing: 0.045f);

    static Font Load(string name, Font? bold = null, float spacing = 0) =>
        new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf")), bold, spacing);
}
