/*
 * Checks which picture a component shows while several are loading, and how long pictures stay in
 * the cache of Assets. Put stores a small file as media and returns its URL. A test attaches
 * components to an Image or a Board, plays until the picture has arrived, destroys the elements
 * and looks into the cache again. PictureUsage counts the uses of each URL, and a picture that is
 * still in use must not be released. Where decoded pictures matter, the tests add pages to a
 * Painter themselves.
 */
using Engine.Tests;

namespace Play.Tests;

/// <summary>Components that show pictures by their URLs, on the screen and in the scene.</summary>
public sealed class PictureTests
{
    static readonly byte[] Picture = [0x89, 0x50, 0x4E, 0x47, 1, 2, 3];

    [Fact]
    public void A_picture_is_released_shortly_after_its_last_use()
    {
        using Home home = new();
        string url = Put(home, "a.png");
        Image image = home.App.Screen.Add(new Image());
        // With this flag a picture leaves the cache soon after its last use. Without it, the
        // picture stays until the scene changes or memory is needed, as the tests below show.
        var shown = image.Attach(new ImageItemCtrl { RawImage = image, UnloadAssetBundleOnDestroy = true });
        Board board = home.App.Root.Add(new Board());
        var surface = board.Attach(new ImageItemMeshCtrl { Mesh = board, UnloadAssetBundleOnDestroy = true });
        Assert.False(board.IsSeen);

        shown.SetUrl(url);
        surface.SetUrl(url);
        home.PlayUntil(() => board.IsSeen, "the picture");
        Assert.Equal((url, url, 2), (image.Sprite!.Name, board.Material.Sprite!.Name, PictureUsage.instance[url]));

        image.Destroy();
        // Longer than an unused picture is kept, but the board still uses this one.
        home.Play(3);
        Assert.NotNull(Assets.ReturnIOResponseFromCache(url));
        board.Destroy();
        home.Play(1);
        Assert.NotNull(Assets.ReturnIOResponseFromCache(url)); // kept for a moment, because it may be needed again soon
        // One second after the last use was too early for the release, and three seconds are
        // enough.
        home.Play(2);
        Assert.Null(Assets.ReturnIOResponseFromCache(url));
    }

    [Fact]
    public void A_late_response_does_not_replace_a_newer_picture()
    {
        using Home home = new();
        string[] urls = [Put(home, "a.png"), Put(home, "b.asb"), Put(home, "c.png")];
        Board board = home.App.Root.Add(new Board()), backdrop = home.App.Screen.Add(new Board());
        var surface = board.Attach(new ImageItemMeshCtrl { Mesh = board });
        var bundle = home.App.Screen.Attach(new LocalAssetBundleSpriteMeshCtrl { Mesh = backdrop });
        List<string> answers = [];
        surface.SetOnLoadCallBack(answers.Add);

        surface.SetUrl(urls[0]);
        surface.SetUrl(urls[2]);
        bundle.LoadSprite(urls[1]);
        bundle.LoadSprite(null);
        // Both requests of the surface are answered, although only the second may change the
        // picture. The bundle must have arrived, too, or the empty backdrop would prove nothing.
        home.PlayUntil(() => answers.Count == 2 && AssetBundles.instance.IsUrlCached(urls[1]), "the answers");
        Assert.Equal(urls[2], board.Material.Sprite!.Name);
        Assert.Null(backdrop.Material.Sprite);
        // The replaced picture and the cancelled bundle have given their uses back.
        Assert.Equal([0, 0, 1], urls.Select(static url => PictureUsage.instance[url]));

        surface.SetUrl("");
        Assert.False(board.IsSeen);
    }

    [Fact]
    public void A_scene_change_releases_unused_pictures()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        string[] urls = [Put(home, "a.png"), Put(home, "b.png")];
        Image[] images = [.. urls.Select(_ => home.App.Screen.Add(new Image()))];
        for (int i = 0; i < 2; i++) images[i].Attach(new ImageItemCtrl { RawImage = images[i] }).SetUrl(urls[i]);
        home.PlayUntil(() => images.All(static image => image.Sprite is not null), "the pictures");
        images[0].Destroy();
        // Enough time for a release if UnloadAssetBundleOnDestroy were set, which it is not here.
        home.Play(3);
        Assert.NotNull(Assets.ReturnIOResponseFromCache(urls[0]));
        home.Do("visit 500101");
        // The second image is on the screen, not in the scene, so its picture is still in use
        // after the visit.
        Assert.Equal([false, true], urls.Select(static url => Assets.ReturnIOResponseFromCache(url) is not null));
    }

    [Fact]
    public void The_oldest_unused_pictures_are_released_to_save_memory()
    {
        using Home home = new();
        var pages = new Painter(new FakeGraphics()).Pages;
        string[] urls = [Put(home, "a.png"), Put(home, "b.png"), Put(home, "c.png")];
        Image[] images = [.. urls.Select(_ => home.App.Screen.Add(new Image()))];
        for (int i = 0; i < urls.Length; i++) images[i].Attach(new ImageItemCtrl { RawImage = images[i] }).SetUrl(urls[i]);
        home.PlayUntil(() => images.All(static image => image.Sprite is not null), "the pictures");
        // Each page takes 1600 * 900 * 4 = 5,760,000 bytes, 17,280,000 in all. Giving up the
        // picture that lost its use first leaves 11,520,000, and the other two may stay.
        foreach (var image in images) pages.Add(image.Sprite!, 1600, 900, new byte[1600 * 900 * 4]);
        foreach (var image in images) image.Destroy();
        home.Play(3);
        Assert.Equal([false, true, true], urls.Select(static url => Assets.ReturnIOResponseFromCache(url) is not null));
    }

    [Fact]
    public void The_backdrops_for_the_pages_of_a_building_are_loaded_when_it_is_selected()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        string[] urls = [.. new[] { "MARKET_BG", "MANSION_BG" }.Select(Catalogue.Items.instance.GetImageAssetUrl)];
        // Selecting the building is enough to load the backdrops, before one of its pages is
        // opened.
        home.Do("tap tc");
        home.PlayUntil(AreLoaded, "the backdrops");
        home.Do("wait 1; click HENCHMEN; wait 1; key Escape; wait 3");
        Assert.True(AreLoaded()); // the player may open the page again

        bool AreLoaded() => Array.TrueForAll(urls, static url => Assets.ReturnIOResponseFromCache(url) is not null);
    }

    [Fact]
    public void A_model_shows_its_card_until_the_large_picture_is_ready()
    {
        using Home home = new();
        string card = Put(home, "hydrant");
        Image image = home.App.Screen.Add(new Image());
        image.Attach(new ModelPictureCtrl { Model = "hydrant" });
        home.PlayUntil(() => image.Sprite is not null, "the card");
        Assert.Equal(card, image.Sprite!.Name);

        var large = Sprite.Named("portrait of hydrant");
        // Arrived tells that the file is there. Until the picture has a page in a Painter, the
        // component keeps the card.
        home.PlayUntil(() => Sprite.Arrived.Any(it => it.Sprite == large && it.File is not null), "the large picture");
        Assert.Equal(card, image.Sprite.Name); // the large picture has not been decoded yet
        new Painter(new FakeGraphics()).Pages.Add(large, 8, 8, new byte[8 * 8 * 4]);
        home.Play(0.1f);
        // Changing to the large picture gives back the use of the card.
        Assert.Equal((large, 0), (image.Sprite, PictureUsage.instance[card]));

        image.Destroy();
        home.Play(0.1f);
        Assert.True(large.IsBeingRemoved);
    }

    static string Put(Home home, string name)
    {
        // Bundles are stored encrypted and other media as they are, so the ending of the name
        // decides how the file is written.
        home.PutMedia(name, name.EndsWith(".asb", StringComparison.Ordinal)
            ? Util.Rijndael_Encrypt(Picture, Home.BundleKey, AssetBundles.encriptionFormatIDV2) : Picture);
        return $"{__Config.mediaPath}/{name}";
    }
}
