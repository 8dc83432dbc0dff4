namespace Play.Tests;

public sealed class FirstHoodTests
{
    /// <summary>
    /// While a new player reads the splash screen and signs in, the pictures of the hood are rendered
    /// from the list in first-looks.txt. The list has to be updated whenever the first hood changes.
    /// </summary>
    [Fact]
    public void All_pictures_of_the_first_hood_are_listed_for_prerendering()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.Play(1);
        var expected = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "first-looks.txt")).ToHashSet();
        Assert.All(home.App.Scene.Looks, look => Assert.Contains(look.Name, expected));
    }

    /// <summary>The first two bosses fill the penthouse, but others can still join. The sign would never disappear.</summary>
    [Fact]
    public void No_sign_calls_the_penthouse_of_the_bosses_full()
    {
        using Home home = new(start: "new");
        home.PlayToHood();
        home.Play(2);
        Assert.Equal(2, SceneController.instance!.unitsHelper.GetSpaceUsedInCamp("bc"));
        Assert.DoesNotContain(home.App.Screen.All<SIC_BuildingInfoCtrl>(), static sign => sign.Parent!.instanceId == "bc");
    }
}
