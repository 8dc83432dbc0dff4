using Catalogue;

namespace Game;

/// <summary>Sets the picture of the <see cref="ImageItemCtrl"/> on the same box to a picture from the configuration.</summary>
public sealed class LocaleImageAssetClass : Component
{
    /// <summary>Name of an item in the group "IMAGE_ASSETS", or of any other item that has a picture.</summary>
    public string name = "";

    public string Url => Items.instance.GetImageAssetUrl(name);

    protected override void OnStart()
    {
        if (Url is { Length: > 0 } url) Node.Get<ImageItemCtrl>()?.SetUrl(url);
    }
}

/// <summary>Lists the pictures from the configuration that a window uses, so that they can be loaded before it opens.</summary>
public sealed class LocaleImageAsset : Component
{
    public bool preloadAllAssets = true;

    /// <summary>
    /// Returns the addresses of the pictures in the order of the template. Omits pictures that the configuration does not contain.
    /// </summary>
    public List<string> GetImageAssetUrls() =>
        [.. Node.All<LocaleImageAssetClass>().Select(static image => image.Url).Where(static url => url != "")];

    /// <summary>Replaces the pictures of the template by others, starting with the first.</summary>
    public void SetLocaleAssetNames(IReadOnlyList<string>? assetNames)
    {
        foreach (var (image, name) in Node.All<LocaleImageAssetClass>().Zip(assetNames ?? [])) image.name = name;
    }
}
