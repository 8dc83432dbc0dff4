/*
 * Loads the text font once for all tests, with its bold variant attached, from the folder "fonts"
 * beside the program.
 */
namespace Engine.Tests;

/// <summary>Fonts for the tests.</summary>
static class TestFonts
{
    public static readonly Font Text = Load("RobotoCondensed_500Medium", Load("RobotoCondensed_700Bold"));

    static Font Load(string name, Font? bold = null) =>
        new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf")), bold);
}
