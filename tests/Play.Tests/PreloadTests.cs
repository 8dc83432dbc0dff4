namespace Play.Tests;

public sealed class PreloadTests
{
    const string Own = "\"taco-shop/1\"", Foreign = "\"s/m/taco.png\"", Missing = "\"s/m/none.png\"";

    [Theory]
    [InlineData(Own, 0)]
    [InlineData(Foreign, 1)]
    [InlineData(Missing, 0)]
    public void What_only_the_server_has_is_loaded_before_the_hood_is_shown(string picture, int files)
    {
        using Home home = new(Masters.Packaged.Replace(Own, picture, StringComparison.Ordinal));
        home.PutMedia("s/m/taco.png", [0x89, 0x50, 0x4E, 0x47, 1, 2, 3]);
        home.PlayToHood();
        Assert.Equal(files, home.CachedFiles().Count(static file => file.Contains("taco", StringComparison.Ordinal)));
        string address = $"{__Config.mediaPath}/{picture.Trim('"')}";
        Assert.Equal(picture == Own, Models.Kinds.Find(picture.Trim('"')) is not null);
        home.PlayUntil(() => SC_PreloadHelper.PreloadSavedUserSceneAssetUrls().Count > 0, "the list for the next start");
        Assert.Contains(address, SC_PreloadHelper.PreloadSavedUserSceneAssetUrls().Keys);
        Assert.Single(Directory.GetFiles(home.GameFolder, "userscenemanifest_Live.json"));
    }
}
