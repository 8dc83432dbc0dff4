namespace Play.Tests;

/// <summary>Loading the configuration: the packaged one, newer ones from the server, and damaged files.</summary>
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

    [Theory]
    [InlineData("", false)] // no support address is configured
    [InlineData("makers@vornhaven.example", true)]
    public void Whose_disk_has_no_room_reads_what_he_can_do(string mail, bool canWrite)
    {
        using Home home = new(addresses: new() { ["devEmail"] = mail });
        string list = Path.Combine(home.GameFolder, "manifest.json");
        home.Restart(() => Directory.CreateDirectory(list)); // a folder in its place prevents writing the file
        home.PlayUntil(() => home.Shows("enough free space"), "the message");
        Assert.Equal(canWrite, home.Shows("Contact Devs"));
        Directory.Delete(list);
        home.Do("click Try Again");
        home.PlayToHood();
    }

    [Fact]
    public void A_game_that_is_too_old_leads_to_the_new_one_and_goes_no_further()
    {
        using Depot depot = new();
        depot.Files["/bootloader.json.gz"] = """{"bootstrap_file":"now"}""";
        depot.Files["/now.gz"] =
            """{"conf":{"default":{"min_version_code":"9999","current_version_code":9999,"current_version":"9.9"}},"packed_media":["s/m/new.png"]}""";
        using Home home = new(server: depot.Address);
        home.PlayUntil(() => home.Shows("Version 9.9"), "the question");
        home.Do("click Goto Store; wait 1");
        Assert.True(home.Shows("Version 9.9"));
        Assert.Empty(home.CachedFiles());
    }

    [Fact]
    public void A_newer_game_is_offered_while_missing_files_are_loaded()
    {
        using Depot depot = new();
        depot.Files["/bootloader.json.gz"] = """{"bootstrap_file":"now"}""";
        depot.Files["/now.gz"] =
            """{"conf":{"default":{"min_version_code":1,"current_version_code":9999}},"packed_media":["s/m/new.png","../../escaped.png"]}""";
        using Home home = new(server: depot.Address);
        home.Do("click Later");
        home.PlayUntil(() => home.Shows("Error Downloading File"), "the question");
        depot.Files["/s/m/new.png"] = "new";
        home.Do("click Retry");
        home.PlayUntil(() => home.CachedFiles().Length == 1, "the file");
        home.Play(1);
        Assert.Equal("new", File.ReadAllText(Assert.Single(home.CachedFiles())));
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
