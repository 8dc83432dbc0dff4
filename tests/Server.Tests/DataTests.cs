namespace Server.Tests;

public sealed class DataTests
{
    [Theory]
    [InlineData("nonsense")]
    [InlineData("half of it lost")]
    [InlineData("nothing left")]
    [InlineData("a page overwritten")]
    public async Task A_damaged_database_is_set_aside_and_yesterdays_copy_restored(string damage)
    {
        using Town town = new();
        var player = await town.SignIn();
        town.Restart(); // by now the first copy is made
        await town.Call("settings/set", player.Sign(("data", """{"tuts":"5"}""")));
        string file = Path.Combine(town.Data, "game.db");
        town.Restart(() => File.WriteAllBytes(file, damage switch
        {
            "nonsense" => new byte[5000],
            "a page overwritten" => [.. File.ReadAllBytes(file)[..8192], .. new byte[4096], .. File.ReadAllBytes(file)[12288..]],
            "nothing left" => "SQLite format 3\0"u8.ToArray(),
            _ => File.ReadAllBytes(file)[..5000],
        }));
        Assert.Equal(player.User, (await town.SignIn(player.Key)).User);
        Assert.Single(Directory.GetFiles(town.Data, "damaged-*game.db"));
        Assert.Contains(town.Told, told => told.Contains("restored", StringComparison.Ordinal));
    }

    [Fact]
    public async Task Saved_games_of_a_newer_version_are_left_alone()
    {
        using Town town = new();
        await town.SignIn();
        town.Restart(() => town.Run("PRAGMA user_version = 99"));
        await Assert.ThrowsAsync<NotSupportedException>(() => town.Server.Ready);
        Assert.Empty(Directory.GetFiles(town.Data, "damaged-*"));
    }

    [Fact]
    public async Task Damaged_secrets_are_made_anew_and_the_player_stays_who_he_was()
    {
        using Town town = new();
        var player = await town.SignIn();
        town.Restart(() => File.WriteAllText(Path.Combine(town.Data, "secrets.json"), """{"calls":"short"}"""));
        Assert.Single(Directory.GetFiles(town.Data, "damaged-*secrets.json"));
        Assert.NotEqual(player.Secrets, town.Server.Secrets);
        Assert.Equal("insig", (await town.Call("settings/set", player.Sign(("data", "{}"))))["err"]!.Text);
        Assert.Equal(player.User, (await town.SignIn(player.Key)).User);
    }

    [Fact]
    public void Two_servers_do_not_share_a_folder()
    {
        using Town town = new();
        Assert.Equal(town.Data, Assert.Throws<DataFolderInUseException>(town.Start).Folder);
        town.Restart();
    }

    [Fact]
    public async Task Time_never_falls_behind_what_is_stored()
    {
        using Town town = new();
        var player = await town.SignIn();
        long before = player.Start["now"]!.Whole!.Value;
        town.Restart(clockBack: TimeSpan.FromDays(2));
        town.Clock.Advance(TimeSpan.FromSeconds(10));
        Assert.Equal(before + 10, (await town.SignIn(player.Key)).Start["now"]!.Whole);
    }

    [Fact]
    public void Of_the_daily_copies_ten_are_kept()
    {
        using Town town = new();
        for (int day = 0; day < 12; day++)
        {
            town.Clock.Advance(TimeSpan.FromDays(1));
            town.Restart();
        }
        town.Server.Dispose();
        Assert.Equal(10, Directory.GetFiles(Path.Combine(town.Data, "copies")).Length);
    }
}
