namespace Play.Tests;

/// <summary>The configuration that comes with the game, newer ones from the server, and what damages them.</summary>
public sealed class ContentTests
{
    [Fact]
    public void What_came_with_the_game_is_not_loaded_again()
    {
        using Home home = new();
        home.PlayToHood();
        Assert.Empty(home.CachedFiles());
    }

    [Fact]
    public void Newer_content_is_loaded_once()
    {
        using Home home = new(Masters.With("TESTED", 7));
        home.PlayToHood();
        Assert.Equal(7, Items.instance.GetGameConfig("TESTED", 0));
        var time = File.GetLastWriteTimeUtc(Assert.Single(home.CachedFiles()));
        home.Restart();
        home.PlayToHood();
        Assert.Equal(7, Items.instance.GetGameConfig("TESTED", 0));
        Assert.Equal(time, File.GetLastWriteTimeUtc(Assert.Single(home.CachedFiles())));
    }

    [Theory]
    [InlineData("truncated")]
    [InlineData("emptied")]
    [InlineData("swapped")]
    [InlineData("deleted")]
    [InlineData("listless")]
    public void Damaged_copies_are_loaded_again(string damage)
    {
        using Home home = new(Masters.With("TESTED", 7));
        home.PlayToHood();
        string file = Assert.Single(home.CachedFiles());
        home.Restart(() =>
        {
            string text = File.ReadAllText(file);
            if (damage == "truncated") File.WriteAllText(file, text[..(text.Length / 2)]);
            if (damage == "emptied") File.WriteAllText(file, "");
            if (damage == "swapped") File.WriteAllText(file, Masters.With("TESTED", 8));
            if (damage == "deleted") File.Delete(file);
            if (damage == "listless") File.WriteAllText(Path.Combine(home.GameFolder, "manifest.json"), "{\"cache\":");
        });
        home.PlayToHood();
        Assert.Equal(7, Items.instance.GetGameConfig("TESTED", 0));
    }

    [Fact]
    public void A_configuration_without_sense_stops_the_game_until_there_is_a_better_one()
    {
        using Home home = new("""{"groups":[{"group_id":"none"}]}""", ConfigModes.Local);
        home.PlayUntil(() => home.Shows("The game data is damaged."), "the message");
        home.StopServer();
        home.StartServer(Masters.Packaged);
        home.Do("click Retry");
        home.PlayToHood();
    }

    [Fact]
    public void Settings_survive_a_restart_and_damaged_ones_are_put_aside()
    {
        using Home home = new();
        home.PlayToHood();
        LocalStore.instance.SetLocalSetting("tested", "kept");
        home.Restart();
        home.PlayToHood();
        Assert.Equal("kept", LocalStore.instance.GetLocalSetting("tested", ""));
        string store = Path.Combine(home.GameFolder, "store.json");
        home.Restart(() => File.WriteAllText(store, File.ReadAllText(store)[..20]));
        home.PlayToHood();
        Assert.Equal("", LocalStore.instance.GetLocalSetting("tested", ""));
        Assert.True(File.Exists(store + ".damaged"));
    }
}
