using Basics;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("store").FullName;

    string StoreFile => Path.Combine(_folder, "new folder", "store.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Saved_texts_are_there_at_the_next_start()
    {
        var store = new Store(StoreFile);
        Assert.Equal("", store["sound"]);
        store["sound"] = "1";
        store["notes"] = "{\"a\":\"ä\n\"}";
        store["gone"] = "x";
        store["gone"] = "";
        store.Save();
        store["sound"] = "never saved";
        var again = new Store(StoreFile);
        Assert.Equal(("1", "{\"a\":\"ä\n\"}", ""), (again["sound"], again["notes"], again["gone"]));
    }

    [Fact]
    public async Task Saves_in_the_background_never_bring_old_texts_back()
    {
        var store = new Store(StoreFile);
        List<Task> saves = [];
        for (int i = 0; i < 50; i++)
        {
            store["count"] = i.ToString();
            saves.Add(store.SaveSoon());
        }
        store["count"] = "last";
        store.Save();
        await Task.WhenAll(saves);
        Assert.Equal("last", new Store(StoreFile)["count"]);
    }

    [Theory]
    [InlineData(""), InlineData("[1]"), InlineData("{\"sound\":\"1"), InlineData("\0\0\0")]
    public void A_damaged_file_is_put_aside_and_the_game_starts_with_an_empty_one(string content)
    {
        SafeFile.Write(StoreFile, content);
        var store = new Store(StoreFile);
        store["sound"] = "2";
        store.Save();
        Assert.Equal("2", new Store(StoreFile)["sound"]);
        Assert.Equal(content, File.ReadAllText(StoreFile + ".damaged"));
    }

    [Fact]
    public void A_file_that_another_program_holds_is_not_written_over()
    {
        using var stage = new Stage();
        var store = new Store(StoreFile);
        store["player"] = "1";
        store.Save();
        Store second;
        using (File.Open(StoreFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) second = new Store(StoreFile);
        second["player"] = "2";
        second.Save();
        Assert.Equal("1", new Store(StoreFile)["player"]);
        Assert.Single(stage.TakeFailures());
    }

    [Fact]
    public void A_file_that_is_held_for_a_moment_is_waited_for()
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
            letGo.Join();
        }
        Assert.Equal("1", read);
    }

    [Fact]
    public void What_a_crash_left_half_written_does_not_count()
    {
        var store = new Store(StoreFile);
        store["sound"] = "1";
        store.Save();
        File.WriteAllText(StoreFile + ".new", "{\"sound\":\"2");
        Assert.Equal("1", new Store(StoreFile)["sound"]);
    }

    [Fact]
    public void A_disk_that_refuses_is_reported_and_tried_again()
    {
        using var stage = new Stage();
        var store = new Store(StoreFile);
        store["sound"] = "1";
        File.WriteAllText(Path.GetDirectoryName(StoreFile)!, "a file where the folder should be");
        store.Save();
        Assert.Single(stage.TakeFailures());
        File.Delete(Path.GetDirectoryName(StoreFile)!);
        store.Save();
        Assert.Equal("1", new Store(StoreFile)["sound"]);
    }
}
