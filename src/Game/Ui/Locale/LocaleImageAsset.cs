using Catalogue;

namespace Game;

/// <summary>Says which picture of the configuration an image shows; it stands beside one.</summary>
public sealed class LocaleImageAssetClass : Component
{
    /// <summary>An item of the group "IMAGE_ASSETS", or any other that has a picture.</summary>
    public string name = "";

    public string Url => Items.instance.GetImageAssetUrl(name);

    protected override void OnStart()
    {
        if (Url is { Length: > 0 } url) Node.Get<ImageItemCtrl>()?.SetUrl(url);
    }
}

/// <summary>On a window: knows the pictures of the configuration that it shows, so that they can be loaded before it opens.</summary>
public sealed class LocaleImageAsset : Component
{
    public bool preloadAllAssets = true;

    /// <summary>Those that the configuration has, in the order of the template.</summary>
    public List<string> GetImageAssetUrls() =>
        [.. Node.All<LocaleImageAssetClass>().Select(static image => image.Url).Where(static url => url != "")];

    /// <summary>Other pictures instead of the template's, one by one from the first.</summary>
    public void SetLocaleAssetNames(IReadOnlyList<string>? assetNames)
    {
        foreach (var (image, name) in Node.All<LocaleImageAssetClass>().Zip(assetNames ?? [])) image.name = name;
    }
}
