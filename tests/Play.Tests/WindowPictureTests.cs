/*
 * Checks how windows get the pictures that the configuration names, either by download or from the
 * game's own package. The first test points one picture at a file that only the server has and
 * compares a window that must wait for it with one that needs no server. The second goes through
 * the configured names and expects each picture in the package.
 */
namespace Play.Tests;

/// <summary>Pictures in windows that the configuration defines.</summary>
public sealed class WindowPictureTests
{
    [Fact]
    public void A_window_opens_when_its_configured_pictures_are_loaded()
    {
        using Home home = new(TestConfigurations.Packaged.Replace("\"pub-train-bg\"", "\"s/m/taproom.jpg\"", StringComparison.Ordinal));
        home.PlayToHood();
        var (items, layer) = (Items.instance, PopupOverlayManager.instance!);
        // A picture's URL begins with the media path. Cutting off that path and the slash after it
        // leaves the relative name that the file needs on the server.
        home.PutMedia(UrlOf("PUB_TRAIN_BG")[(__Config.mediaPath.Length + 1)..], [0x89, 0x50, 0x4E, 0x47, 1, 2, 3]);
        layer.ShowWindow(Make, new() { preloadImageAssetNames = ["PUB_TRAIN_BG"] });
        Assert.Null(Find()); // the picture has to be downloaded first
        home.PlayUntil(() => Find() is not null, "the window");
        home.PlayUntil(() => Find()!.RawImage.Sprite is not null, "its picture");
        Assert.Equal(UrlOf("PUB_TRAIN_BG"), Find()!.GetUrl());
        layer.CloseAllActiveWindows();
        home.Play(1);

        home.StopServer();
        layer.ShowWindow(Make, new());
        Assert.NotNull(Find()); // the template's own picture comes with the game
        home.PlayUntil(() => Find()!.RawImage.Sprite is not null, "the backdrop");
        home.StartServer();

        string UrlOf(string name) => items.GetImageAssetUrl(name);

        ImageItemCtrl? Find() => layer.Node.All<ImageItemCtrl>().FirstOrDefault();
    }

    [Fact]
    public void All_configured_pictures_are_packaged_with_the_game()
    {
        using Home home = new();
        home.PlayToHood();
        var (manager, names) = (UpdateManager.instance, Content.PictureNames.In(Items.instance).ToList());
        Assert.Contains("lab/1", names);
        Assert.DoesNotContain(names, name => !manager.IsMediaFilePackaged(name));
        Assert.EndsWith("media/market-bg.jpg", manager.GetFileStreamingAssetsPath("market-bg"), StringComparison.Ordinal);
    }

    /// <summary>
    /// Builds the window that ShowWindow is given. MARKET_BG is the picture it shows by itself; a
    /// name in preloadImageAssetNames takes its place. Find relies on the ImageItemCtrl that is
    /// attached here.
    /// </summary>
    static ClosableWindowCtrl Make()
    {
        Box window = new();
        Image picture = window.Add(new Image());
        picture.Attach(new ImageItemCtrl { RawImage = picture });
        picture.Attach(new LocaleImageAssetClass { name = "MARKET_BG" });
        window.Attach<LocaleImageAsset>();
        return window.Attach(new ClosableWindowCtrl());
    }
}
