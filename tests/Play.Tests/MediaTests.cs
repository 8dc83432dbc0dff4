/*
 * Checks how Assets and AssetBundles load media, share and keep it, and report failures. Files
 * that should exist are first put on the home's server with PutMedia and then requested by URLs
 * below __Config.mediaPath. Answers arrive through callbacks while the home plays, so the tests
 * collect them in local variables and play until enough have come. Where the server is stopped in
 * between, whatever is still answered must come from what the game has kept.
 */
using System.Text;

namespace Play.Tests;

/// <summary>Loading of pictures, sounds and bundles by their URLs.</summary>
public sealed class MediaTests
{
    /// <summary>
    /// The sound has one channel of 44100 silent samples, which the preload test expects to last
    /// exactly 1 second.
    /// </summary>
    static readonly byte[] Picture = [0x89, 0x50, 0x4E, 0x47, 1, 2, 3], Sound = new Wave(1, new short[44100]).ToFile();

    [Fact]
    public void Repeated_requests_for_a_picture_share_one_download()
    {
        using Home home = new();
        home.PutMedia("s/m/a.png", Picture);
        List<IOResponse> answers = [];
        string url = __Config.mediaPath + "/s/m/a.png";
        Assets.GetTexture(url, answers.Add);
        Assets.GetTexture(url, answers.Add);
        // No answer may come during the calls themselves. This proves that both requests were
        // pending at the same time, which is the case where a download has to be shared.
        Assert.Empty(answers);
        home.PlayUntil(() => answers.Count > 0, "the picture");
        home.StopServer();
        Assets.GetTexture(url, answers.Add);
        // The third answer must come within the call, as nothing is played after it and the server
        // is down. The first two requests receive the same response object, the third at least the
        // same texture.
        Assert.Equal(3, answers.Count);
        Assert.Same(answers[0], answers[1]);
        Assert.Same(answers[0].texture, answers[2].texture);
        Assert.Equal(url, answers[0].texture!.CreateOrGetSprite().Name);
        home.StartServer();
    }

    [Fact]
    public void Preloaded_files_are_available_without_the_server()
    {
        using Home home = new();
        home.PutMedia("s/m/a.wav", Sound);
        home.PutMedia("s/m/b.png", Picture);
        string[] urls =
            [__Config.mediaPath + "/s/m/a.wav", __Config.mediaPath + "/s/m/missing.png", __Config.mediaPath + "/s/m/b.png?size=2"];
        // Null means that the preload has not ended. Either result ends the waiting below, since
        // one of the three files is missing.
        bool? isDone = null;
        Assets.PreloadAssets(urls, done => isDone = done, showLoader: true);
        var bar = LoadingWindowCtrl.instance!.ProgressBar;
        home.PlayUntil(() => isDone is not null, "the files");
        home.Play(0.1f);
        Assert.InRange(bar.progress, 0.1f, 1);
        // Of the three URLs, missing.png leaves nothing in the cache, so two files remain.
        Assert.Equal(2, home.CachedFiles().Length);
        home.StopServer();
        IOResponse? sound = null;
        Assets.GetAudio(urls[0], answer => sound = answer);
        home.PlayUntil(() => sound is not null, "the sound");
        Assert.Equal(1, sound!.audio!.Seconds);
        home.StartServer();
    }

    [Fact]
    public void Simultaneous_preloads_with_a_common_file_both_complete()
    {
        using Home home = new();
        string[] names = ["s/m/a.png", "s/m/b.png", "s/m/c.png"];
        foreach (string name in names) home.PutMedia(name, Picture);
        int ends = 0;
        Assets.PreloadAssets([$"{__Config.mediaPath}/{names[0]}", $"{__Config.mediaPath}/{names[1]}"], _ => ends++);
        Assets.PreloadAssets([$"{__Config.mediaPath}/{names[0]}", $"{__Config.mediaPath}/{names[2]}"], _ => ends++);
        home.PlayUntil(() => ends == 2, "the files");
        // Four URLs were requested, but a.png occurs in both lists and is kept once, which makes
        // three files.
        Assert.Equal(names.Length, home.CachedFiles().Length);
    }

    [Fact]
    public void Preloading_can_be_skipped()
    {
        using Home home = new();
        home.PlayToHood();
        List<bool> ends = [];
        Assets.PreloadAssets([__Config.mediaPath + "/s/m/a.png", __Config.mediaPath + "/s/m/b.png"], ends.Add, showLoader: true);
        Assert.Equal("0/2", LoadingWindowCtrl.instance!.ProgressCount.Text);
        LoadingWindowCtrl.instance.OnClickSkipButton();
        home.Play(2);
        // Exactly one callback with false is expected, even after two more seconds. A second call
        // when the downloads end would add another entry.
        Assert.Equal([false], ends);
        Assert.Null(LoadingWindowCtrl.instance);
    }

    [Fact]
    public void Only_valid_bundles_in_the_current_format_are_opened()
    {
        using Home home = new();
        home.PutMedia("new.asb", Util.Rijndael_Encrypt(Sound, Home.BundleKey, AssetBundles.encriptionFormatIDV2));
        home.PutMedia("old.asb", Util.Rijndael_Encrypt(Sound, Home.BundleKey, AssetBundles.encriptionFormatID));
        home.PutMedia("odd.asb", Encoding.ASCII.GetBytes("DV0.2 and not a whole block"));
        // An answer without audio is stored as null. Failures therefore count as entries too, and
        // the wait for three answers ends even though only one bundle can be opened.
        Dictionary<string, float?> lengths = [];
        foreach (string name in new[] { "new", "old", "odd" })
            Assets.GetAudio($"{__Config.mediaPath}/{name}.asb", answer => lengths[name] = answer.audio?.Seconds);
        bool isTold = false;
        // A failure is only passed to the callback if callbackOnCancel is set. The first call must
        // stay silent, the second must answer before it returns.
        AssetBundles.GetAssetBundle("asb:unknown", _ => Assert.Fail("There is none."));
        AssetBundles.GetAssetBundle("asb:unknown", answer => isTold = !answer.success, callbackOnCancel: true);
        Assert.True(isTold);
        home.PlayUntil(() => lengths.Count == 3, "the bundles");
        Assert.Equal((1, null, null), (lengths["new"], lengths["old"], lengths["odd"]));
    }
}
