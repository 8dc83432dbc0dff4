/*
 * Damages, removes or locks the files in a test server's data folder, or shifts its clock, and
 * checks what the player gets afterwards. Most tests sign in, change something within the action
 * given to Restart, and sign in again with the same key: an equal user id shows that the saved
 * game survived. The folder holds game.db, dated files in copies, and secrets.json; a file found
 * to be broken reappears under a name that begins with "damaged-". What a player cannot play
 * through is told in a reply with a title, or by a SavesException when starting fails.
 */
namespace Server.Tests;

public sealed class DataTests
{
    [Theory]
    [InlineData("nonsense")]
    [InlineData("half of it lost")]
    [InlineData("only the beginning left")]
    [InlineData("a page overwritten")]
    [InlineData("nothing left")]
    [InlineData("gone")]
    [InlineData("a table dropped")]
    [InlineData("emptied")]
    public async Task Damaged_saved_games_are_restored_from_a_backup_copy(string damage)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        await town.Call("settings/set", player.Sign(("data", """{"tuts":"5"}""")));
        string file = Path.Combine(town.Data, "game.db");
        town.Restart(() =>
        {
            // The first two cases leave a valid database file that lacks a table or its rows, so a
            // check of the file format alone would not notice them. The others break or remove the
            // file itself. The overwritten page is bytes 8192 to 12287, replaced by as many zeros,
            // which leaves the length as it was.
            if (damage == "a table dropped") town.Run("DROP TABLE record");
            else if (damage == "emptied") town.Run("DELETE FROM record");
            else if (damage == "gone") File.Delete(file);
            else File.WriteAllBytes(file, damage switch
            {
                "nonsense" => new byte[5000],
                "nothing left" => [],
                "a page overwritten" => [.. File.ReadAllBytes(file)[..8192], .. new byte[4096], .. File.ReadAllBytes(file)[12288..]],
                "only the beginning left" => "SQLite format 3\0"u8.ToArray(),
                _ => File.ReadAllBytes(file)[..5000],
            });
        });
        var again = await town.SignIn(player.Key);
        // The user alone could come from an older copy; the setting "5" shows that the copy
        // includes the last change before the restart.
        Assert.Equal((player.User, "5"), (again.User, again.Start["settings"]!["tuts"]!.Text));
        // A deleted file leaves nothing to put aside. An empty one is still kept, so "nothing
        // left" counts 1.
        Assert.Equal(damage == "gone" ? 0 : 1, Directory.GetFiles(town.Data, "damaged-*game.db").Length);
        Assert.Contains(town.Log, told => told.Contains("restored", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_lost_saved_game_is_reported_until_the_player_starts_over(bool hasBadCopy)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string file = Path.Combine(town.Data, "game.db"), copies = Path.Combine(town.Data, "copies");
        town.Restart(() =>
        {
            // Without copies, or with just an unreadable one, there is nothing to restore from, so
            // the loss has to be reported.
            Directory.Delete(copies, recursive: true);
            if (hasBadCopy) File.WriteAllText(Path.Combine(Directory.CreateDirectory(copies).FullName, "2026-06-01.db"), "nonsense");
            File.WriteAllBytes(file, new byte[5000]);
        });
        // The second round shows that a restart neither ends the report nor puts a second damaged
        // file aside, since Assert.Single would then fail.
        for (int start = 0; start < 2; start++)
        {
            await town.Call("user/get", []);
            // The second of two equal calls is examined, because the report must not disappear
            // after being told once.
            var told = await town.Call("user/get", []);
            string kept = Assert.Single(Directory.GetFiles(town.Data, "damaged-*game.db"));
            // The 5000 bytes written above are still there, so the damaged file was kept whole and
            // not replaced by an empty one.
            Assert.Equal(("Saved Game Lost", 1, 5000), (told["title"]!.Text, told["loss"]!.Whole, new FileInfo(kept).Length));
            Assert.Contains(Path.GetFileName(kept), told["message"]!.Text);
            town.Restart();
        }
        await town.Call("saves/begin_anew", []);
        var fresh = await town.SignIn(player.Key);
        // The new game must itself be saved: after another restart the key still leads to the user
        // created by starting over.
        town.Restart();
        Assert.Equal(fresh.User, (await town.SignIn(player.Key)).User);
    }

    [Fact]
    public async Task Saved_games_damaged_during_play_are_restored_immediately()
    {
        using TestServer town = new();
        string key = (await town.SignIn()).Key;
        town.Restart();
        var player = await town.SignIn(key);
        town.Run("DROP TABLE record");
        // The call that meets the damage fails with a report, but the next sign-in already works,
        // without a restart in between.
        Assert.Equal("Saved Game Damaged", (await town.Call("settings/set", player.Sign(("data", """{"tuts":"5"}"""))))["title"]?.Text);
        Assert.Equal(player.User, (await town.SignIn(key)).User);
    }

    [Fact]
    public async Task Backup_copies_dated_in_the_future_do_not_displace_newer_ones()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string copies = Path.Combine(town.Data, "copies");
        town.Restart();
        // Ten files, 2090 to 2099, are as many as are kept. If age were judged by the date in the
        // name alone, they would push out the copy made next.
        foreach (int year in Enumerable.Range(2090, 10)) File.Copy(Directory.GetFiles(copies)[0], Path.Combine(copies, $"{year}-01-01.db"));
        town.Clock.Advance(TimeSpan.FromDays(1));
        player = await town.SignIn(player.Key);
        await town.Call("settings/set", player.Sign(("data", """{"tuts":"7"}""")));
        // With game.db gone, "7" can only come from a copy made after the setting was changed, not
        // from one of the ten files, which were copied earlier.
        town.Restart(() => File.Delete(Path.Combine(town.Data, "game.db")));
        Assert.Equal("7", (await town.SignIn(player.Key)).Start["settings"]!["tuts"]!.Text);
        town.Restart(() => Assert.Equal(10, Directory.GetFiles(copies).Length)); // a running server may be making another copy
    }

    [Fact]
    public async Task Saved_games_of_a_newer_version_are_refused_but_not_changed()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        long version = town.QueryNumber("PRAGMA user_version");
        town.Restart(() => town.Run("PRAGMA user_version = 99"));
        Assert.Contains("newer version", (await Assert.ThrowsAsync<SavesException>(() => town.Server.Ready)).Message);
        var reply = await town.Call("accounts/get_temp_uidkey", new() { ["__v"] = "1" });
        Assert.Equal(("saves", "From A Newer Game"), (reply["__err"]!.Text, reply["title"]!.Text));
        Assert.Empty(Directory.GetFiles(town.Data, "damaged-*"));
        // Putting the old number back is enough to play on, even without a restart, which shows
        // that the refusal left the contents alone.
        town.Run($"PRAGMA user_version = {version}");
        Assert.Equal(player.User, (await town.SignIn(player.Key)).User);
    }

    [Fact]
    public async Task A_full_disk_is_reported_and_play_continues_once_there_is_space()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string file = Path.Combine(town.Data, "game.db");
        town.Restart(() =>
        {
            File.Move(file, file + "~");
            Directory.CreateDirectory(file); // the database cannot be opened
            // The copies must go too, or the server could restore one instead of reporting the
            // full disk.
            Directory.Delete(Path.Combine(town.Data, "copies"), recursive: true);
            File.CreateSymbolicLink(Path.Combine(town.Data, "trial.new"), "/dev/full"); // each write access reports a full disk
        });
        Assert.Equal("Disk Full", (await town.Call("user/get", []))["title"]!.Text);
        Directory.Delete(file);
        File.Move(file + "~", file);
        Assert.Equal(player.User, (await town.SignIn(player.Key)).User);
    }

    [Fact]
    public void A_first_start_on_a_full_disk_is_reported_and_can_be_repeated()
    {
        using TestServer town = new();
        // The running server has to release the folder first; otherwise Start would fail with
        // "Already Running" instead.
        town.Server.Dispose();
        File.Delete(Path.Combine(town.Data, "secrets.json"));
        File.CreateSymbolicLink(Path.Combine(town.Data, "secrets.json.new"), "/dev/full");
        Assert.Equal("Disk Full", Assert.Throws<SavesException>(town.Start).Title);
        town.Restart();
    }

    [Fact]
    public async Task Damaged_secrets_are_replaced_without_losing_the_player()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // This is valid JSON with an unusable value, so the contents have to be checked as well as
        // the format.
        town.Restart(() => File.WriteAllText(Path.Combine(town.Data, "secrets.json"), """{"calls":"short"}"""));
        Assert.Single(Directory.GetFiles(town.Data, "damaged-*secrets.json"));
        Assert.NotEqual(player.Secrets, town.Server.Secrets);
        // The player's client still signs with the old secrets, so its call is refused until it
        // signs in again. The key itself remains valid.
        Assert.Equal("insig", (await town.Call("settings/set", player.Sign(("data", "{}"))))["err"]!.Text);
        Assert.Equal(player.User, (await town.SignIn(player.Key)).User);
    }

    [Fact]
    public void Two_servers_cannot_use_the_same_data_folder()
    {
        using TestServer town = new();
        Assert.Equal("Already Running", Assert.Throws<SavesException>(town.Start).Title);
        // The failed second start must not leave the folder locked, or this restart would throw.
        town.Restart();
    }

    [Fact]
    public async Task Setting_the_clock_back_does_not_set_game_time_back()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        long before = player.Start["now"]!.Whole!.Value;
        town.Restart(clockBack: TimeSpan.FromDays(2));
        await town.SignIn(player.Key); // opens the saved games, so that time continues from here
        town.Clock.Advance(TimeSpan.FromSeconds(10));
        // The clock is now two days less ten seconds behind, yet game time is ten seconds ahead of
        // where it was.
        Assert.Equal(before + 10, (await town.SignIn(player.Key)).Start["now"]!.Whole);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(365 * 70)]
    [InlineData(-365 * 50)]
    public async Task Time_passes_normally_after_a_wrong_clock_was_corrected(int days)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        long start = player.Start["now"]!.Whole!.Value;
        // A negative clockBack sets the clock forward: days = 1 puts it a day ahead, and days =
        // -18250 puts it about fifty years back.
        town.Restart(clockBack: TimeSpan.FromDays(-days));
        await town.SignIn(player.Key);
        town.Restart(clockBack: TimeSpan.FromDays(days)); // the clock is corrected
        long before = (await town.SignIn(player.Key)).Start["now"]!.Whole!.Value;
        // Time that ran ahead stays counted: for days = 1 the result is start + 86400, and the
        // correction takes nothing away. For a clock that was behind, the correction adds nothing,
        // so the result is start. The L matters, as 25550 * 86400 exceeds the range of int.
        Assert.Equal(start + Math.Max(0, days) * 86400L, before);
        town.Restart(clockBack: TimeSpan.FromHours(-12));
        Assert.Equal(before + 12 * 3600, (await town.SignIn(player.Key)).Start["now"]!.Whole);
    }

    [Fact]
    public async Task The_last_ten_daily_backup_copies_are_kept()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Twelve restarts, each a day later, make more daily copies than the ten that may remain.
        for (int day = 0; day < 12; day++)
        {
            town.Restart(clockBack: TimeSpan.FromDays(-1));
            await town.SignIn(player.Key);
        }
        // Stopping the server first keeps it from adding or deleting a copy while the files are
        // counted.
        town.Server.Dispose();
        Assert.Equal(10, Directory.GetFiles(Path.Combine(town.Data, "copies")).Length);
    }
}
