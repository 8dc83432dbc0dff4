/*
 * Checks that a Store keeps its values in a file and survives damaged, locked and unwritable
 * files. Most tests save with one Store and read with a second one, because only a new Store shows
 * what is really in the file. Each test works in a temporary folder of its own, which Dispose
 * deletes. Tests that provoke a reported failure also create a TestGame, which collects it, and
 * must take the failure out before the game is disposed.
 */
using Basics;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("store").FullName;

    /// <summary>
    /// This folder does not exist at first, so saving has to create it.
    /// </summary>
    string StoreFile => Path.Combine(_folder, "new folder", "store.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Saved_values_are_restored_at_the_next_start()
    {
        var store = new Store(StoreFile);
        Assert.Equal("", store["sound"]);
        store["sound"] = "1";
        store["notes"] = "{\"a\":\"ä\n\"}";
        store["gone"] = "x";
        // An empty value is the same as none: reading an unknown name gives an empty string too.
        store["gone"] = "";
        store.Save();
        store["sound"] = "never saved";
        var again = new Store(StoreFile);
        Assert.Equal(("1", "{\"a\":\"ä\n\"}", ""), (again["sound"], again["notes"], again["gone"]));
    }

    [Fact]
    public async Task Background_saves_never_overwrite_newer_values()
    {
        var store = new Store(StoreFile);
        List<Task> saves = [];
        for (int i = 0; i < 50; i++)
        {
            store["count"] = i.ToString();
            saves.Add(store.SaveSoon());
        }
        store["count"] = "last";
        // Earlier background saves may still be running here. None of them may replace this value
        // when it finishes later.
        store.Save();
        // Without waiting, a late write could happen after the check and go unnoticed.
        await Task.WhenAll(saves);
        Assert.Equal("last", new Store(StoreFile)["count"]);
    }

    [Theory]
    [InlineData(""), InlineData("[1]"), InlineData("{\"sound\":\"1"), InlineData("\0\0\0")]
    public void A_damaged_file_is_set_aside_and_replaced_by_an_empty_one(string content)
    {
        SafeFile.Write(StoreFile, content);
        var store = new Store(StoreFile);
        store["sound"] = "2";
        store.Save();
        Assert.Equal("2", new Store(StoreFile)["sound"]);
        // The unreadable content is kept beside the new file, exactly as it was.
        Assert.Equal(content, File.ReadAllText(StoreFile + ".damaged"));
    }

    [Fact]
    public void A_file_that_was_locked_while_loading_is_not_overwritten()
    {
        using var stage = new TestGame();
        var store = new Store(StoreFile);
        store["player"] = "1";
        store.Save();
        Store second;
        // The lock lasts for the whole constructor, so this Store never sees the saved values.
        // Saving it would erase them.
        using (File.Open(StoreFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) second = new Store(StoreFile);
        second["player"] = "2";
        second.Save();
        Assert.Equal("1", new Store(StoreFile)["player"]);
        // Taking the failure also removes it, or disposing the game would fail the test.
        Assert.Single(stage.TakeFailures());
    }

    [Fact]
    public void Loading_waits_for_a_briefly_locked_file()
    {
        SafeFile.Write(StoreFile, """{"player":"1"}""");
        string read = "";
        for (int round = 0; round < 20 && read == ""; round++) // on a busy computer, the file may be locked for too long
        {
            var held = File.Open(StoreFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            Thread letGo = new(() => // not from the thread pool, whose threads may all be busy with other tests
            {
#pragma warning disable RS0030 // this thread has nothing else to do
                Thread.Sleep(10);
#pragma warning restore RS0030
                held.Dispose();
            });
            letGo.Start();
            read = new Store(StoreFile)["player"];
            // The file must be released before the next round opens it again.
            letGo.Join();
        }
        Assert.Equal("1", read);
    }

    [Fact]
    public void Partly_written_files_are_ignored_after_a_crash()
    {
        var store = new Store(StoreFile);
        store["sound"] = "1";
        store.Save();
        // Imitates a crash while the new content was being written, before it took the place of
        // the old file.
        File.WriteAllText(StoreFile + ".new", "{\"sound\":\"2");
        Assert.Equal("1", new Store(StoreFile)["sound"]);
    }

    [Fact]
    public void A_failed_save_is_reported_and_can_be_repeated()
    {
        using var stage = new TestGame();
        var store = new Store(StoreFile);
        store["sound"] = "1";
        // With a file of the same name in the way, the folder cannot be created.
        File.WriteAllText(Path.GetDirectoryName(StoreFile)!, "a file where the folder should be");
        store.Save();
        Assert.Single(stage.TakeFailures());
        File.Delete(Path.GetDirectoryName(StoreFile)!);
        // The values are still in memory after the failure, so nothing has to be set again.
        store.Save();
        Assert.Equal("1", new Store(StoreFile)["sound"]);
    }
}
