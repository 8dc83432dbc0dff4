/*
 * Starts a whole game on altered master data and checks which pictures reach its file cache, and
 * when. The tests swap one picture address in the packaged configuration, offer a file through
 * PutMedia and play until the hood or a question appears. The first test stays on the default
 * platform, while the second runs as iOS, where the player is asked before anything is downloaded.
 */
namespace Play.Tests;

public sealed class PreloadTests
{
    const string Own = "\"taco-shop/1\"", Foreign = "\"s/m/taco.png\"", Missing = "\"s/m/none.png\"";

    [Theory]
    [InlineData(Own, 0)]
    [InlineData(Foreign, 1)]
    [InlineData(Missing, 0)]
    public void Pictures_missing_in_the_game_are_loaded_before_the_hood_opens(string picture, int files)
    {
        using Home home = new(TestConfigurations.Packaged.Replace(Own, picture, StringComparison.Ordinal));
        // The only file on offer, so the Missing case asks for a picture that can't be had. The
        // hood must still open then, with nothing cached.
        home.PutMedia("s/m/taco.png", [0x89, 0x50, 0x4E, 0x47, 1, 2, 3]);
        home.PlayToHood();
        Assert.Equal(files, home.CachedFiles().Count(static file => file.Contains("taco", StringComparison.Ordinal)));
        string address = $"{__Config.mediaPath}/{picture.Trim('"')}";
        // Own is the one picture the game has a model for, which is why it expects no download.
        Assert.Equal(picture == Own, Models.Kinds.Find(picture.Trim('"')) is not null);
        home.PlayUntil(() => SC_PreloadHelper.PreloadSavedUserSceneAssetUrls().Count > 0, "the list for the next start");
        Assert.Contains(address, SC_PreloadHelper.PreloadSavedUserSceneAssetUrls().Keys);
        Assert.Single(Directory.GetFiles(home.GameFolder, "userscenemanifest_Live.json"));
    }

    [Theory]
    [InlineData("Ok, Continue")]
    [InlineData("Quit Game")]
    public void Phones_ask_before_they_download_pictures(string answer)
    {
        // The size is in bytes: 2621440 / 1048576 = 2.5, shown as "2.5 MB" in the question.
        string master = TestConfigurations.Packaged.Replace($"\"a0\":{Own}", $"\"a0\":{Foreign},\"a0-sz\":2621440",
            StringComparison.Ordinal);
        using Home home = new(master, platform: ConfigPlatforms.iOS);
        home.PutMedia("s/m/taco.png", [0x89, 0x50, 0x4E, 0x47, 1, 2, 3]);
        home.PlayUntil(static () => LoginWindowCtrl.instance is not null, "the login");
        home.Do("click DeviceLoginButton");
        home.PlayUntil(() => home.App.Screen.All<MessageWindowCtrl>().Count > 0, "the question");
        Assert.Contains("File Size: 2.5 MB", home.App.Screen.All<MessageWindowCtrl>()[0].Message.Text, StringComparison.Ordinal);
        Assert.DoesNotContain(home.CachedFiles(), static file => file.Contains("taco", StringComparison.Ordinal));

        home.Do($"click {answer}");
        home.PlayUntil(() => home.App.IsQuitting || Main.instance!.IsHoodShown, "what he has chosen");
        Assert.Equal(answer == "Quit Game", home.App.IsQuitting);
    }
}
