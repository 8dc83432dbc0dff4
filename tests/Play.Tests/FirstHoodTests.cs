namespace Play.Tests;

public sealed class FirstHoodTests
{
    /// <summary>
    /// Who plays for the first time reads the splash and signs in.
    /// Meanwhile his hood is photographed, by a list that was written when it last changed.
    /// </summary>
    [Fact]
    public void Everything_a_newcomer_sees_is_known_before_he_signs_in()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.Play(1);
        var expected = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "first-looks.txt")).ToHashSet();
        Assert.All(home.App.Scene.Looks, look => Assert.Contains(look.Name, expected));
    }
}
