/*
 * Drives the game through a Home in each test and checks which configuration it ends up with,
 * which files it caches and which messages it shows. A test sets up the served content, plays
 * until a screen or message appears, then asserts on the game's singletons or on the files in the
 * game folder. Restart keeps that folder, so a second run meets what the first one left, and its
 * optional callback alters files for the next run.
 */
namespace Play.Tests;

/// <summary>Loading the configuration: the packaged one, newer ones from the server, and damaged files.</summary>
public sealed class ContentTests
{
    [Fact]
    public void The_packaged_configuration_is_not_downloaded_again()
    {
        using Home home = new();
        home.PlayToHood();
        Assert.Empty(home.CachedFiles());
    }

    [Fact]
    public void A_newer_configuration_is_downloaded_once()
    {
        using Home home = new(TestConfigurations.With("TESTED", 7));
        home.PlayToHood();
        Assert.Equal(7, Items.instance.GetGameConfig("TESTED", 0));
        // The value 7 would read the same after a second download, so the unchanged write time is
        // what shows that the cached file was reused.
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
    public void Damaged_cached_files_are_downloaded_again(string damage)
    {
        using Home home = new(TestConfigurations.With("TESTED", 7));
        home.PlayToHood();
        // The path is taken before the damage, because the deleted case leaves no file to find
        // afterwards.
        string file = Assert.Single(home.CachedFiles());
        home.Restart(() =>
        {
            string text = File.ReadAllText(file);
            if (damage == "truncated") File.WriteAllText(file, text[..(text.Length / 2)]);
            if (damage == "emptied") File.WriteAllText(file, "");
            // This text is complete and well formed, so a parse error cannot reveal it. If the
            // game accepted it, the final assertion would read 8 instead of 7.
            if (damage == "swapped") File.WriteAllText(file, TestConfigurations.With("TESTED", 8));
            if (damage == "deleted") File.Delete(file);
            // Here the cached file stays intact and the manifest beside it is cut off in the
            // middle of its JSON.
            if (damage == "listless") File.WriteAllText(Path.Combine(home.GameFolder, "manifest.json"), "{\"cache\":");
        });
        home.PlayToHood();
        Assert.Equal(7, Items.instance.GetGameConfig("TESTED", 0));
    }

    [Theory]
    [InlineData("", false)] // no support address is configured
    [InlineData("makers@vornhaven.example", true)]
    public void A_full_disk_shows_a_message_with_options(string mail, bool canWrite)
    {
        using Home home = new(addresses: new() { ["devEmail"] = mail });
        string list = Path.Combine(home.GameFolder, "manifest.json");
        home.Restart(() => Directory.CreateDirectory(list)); // a folder in its place prevents writing the file
        home.PlayUntil(() => home.Shows("enough free space"), "the message");
        Assert.Equal(canWrite, home.Shows("Contact Devs"));
        // The folder must go before the retry, or writing the manifest would fail again. This
        // overload deletes only an empty folder.
        Directory.Delete(list);
        home.Do("click Try Again");
        home.PlayToHood();
    }

    [Fact]
    public void An_outdated_game_links_to_the_store_and_does_not_start()
    {
        using FileServer depot = new();
        // The bootstrap_file value names the next file to fetch: "now" leads to "/now.gz".
        depot.Files["/bootloader.json.gz"] = """{"bootstrap_file":"now"}""";
        depot.Files["/now.gz"] =
            """{"conf":{"default":{"min_version_code":"9999","current_version_code":9999,"current_version":"9.9"}},"packed_media":["s/m/new.png"]}""";
        using Home home = new(server: depot.Address);
        home.PlayUntil(() => home.Shows("Version 9.9"), "the question");
        home.Do("click Goto Store; wait 1");
        // Following the store link must leave the question up, and the empty cache shows that
        // new.png was not fetched behind it.
        Assert.True(home.Shows("Version 9.9"));
        Assert.Empty(home.CachedFiles());
    }

    [Fact]
    public void A_newer_version_can_be_postponed_and_failed_downloads_retried()
    {
        using FileServer depot = new();
        depot.Files["/bootloader.json.gz"] = """{"bootstrap_file":"now"}""";
        // A minimum of 1 with a current version of 9999 makes the update optional, hence the Later
        // button. The server has neither listed media file yet, so the first download fails.
        depot.Files["/now.gz"] =
            """{"conf":{"default":{"min_version_code":1,"current_version_code":9999}},"packed_media":["s/m/new.png","../../escaped.png"]}""";
        using Home home = new(server: depot.Address);
        home.Do("click Later");
        home.PlayUntil(() => home.Shows("Error Downloading File"), "the question");
        depot.Files["/s/m/new.png"] = "new";
        home.Do("click Retry");
        home.PlayUntil(() => home.CachedFiles().Length == 1, "the file");
        // Playing on gives any further file time to arrive, so the check for a single file also
        // covers the entry with the parent path.
        home.Play(1);
        Assert.Equal("new", File.ReadAllText(Assert.Single(home.CachedFiles())));
    }

    [Fact]
    public void An_invalid_configuration_stops_the_game_until_it_is_replaced()
    {
        using Home home = new("""{"groups":[{"group_id":"none"}]}""", ConfigModes.Local);
        home.PlayUntil(() => home.Shows("The game data is damaged."), "the message");
        home.StopServer();
        home.StartServer(TestConfigurations.Packaged);
        home.Do("click Retry");
        home.PlayToHood();
    }

    [Fact]
    public void Settings_survive_a_restart_and_damaged_ones_are_reset()
    {
        using Home home = new();
        home.PlayToHood();
        LocalStore.instance.SetLocalSetting("tested", "kept");
        home.Restart();
        home.PlayToHood();
        Assert.Equal("kept", LocalStore.instance.GetLocalSetting("tested", ""));
        string store = Path.Combine(home.GameFolder, "store.json");
        // Keeps the first 20 characters, which leaves broken JSON. The range throws if the store
        // is shorter than that.
        home.Restart(() => File.WriteAllText(store, File.ReadAllText(store)[..20]));
        home.PlayToHood();
        Assert.Equal("", LocalStore.instance.GetLocalSetting("tested", ""));
        Assert.True(File.Exists(store + ".damaged"));
    }
}
