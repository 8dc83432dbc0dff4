namespace Game;

public sealed partial class Assets
{
    /// <summary>Bundles that are opened at once.</summary>
    const int Together = 3;

    public static void PreloadAsset(string url, Action<bool>? callback) => PreloadAssets([url], callback);

    /// <summary>Brings files onto this device before they are needed, and opens the bundles among them.</summary>
    /// <param name="callback">True at the end; false when the player does not want to wait for it.</param>
    public static void PreloadAssets(IReadOnlyList<string>? urls, Action<bool>? callback)
    {
        string[] missing = __Config.IS_PRELOADER_DISABLED ? [] : [.. (urls ?? []).Where(url => url != "" && instance._loads[url] is null)];
        if (missing.Length == 0) callback?.Invoke(true);
        else new Preload(missing, callback).Begin();
    }

    sealed class Preload(string[] urls, Action<bool>? callback)
    {
        readonly string[] _bundles = [.. urls.Where(AssetBundles.IsBundle)];

        public void Begin() => UpdateManager.instance.DownloadAndCacheInGameFiles(urls, () => OpenBundle(0));

        void OpenBundle(int index)
        {
            if (index == _bundles.Length)
            {
                callback?.Invoke(true);
                return;
            }
            foreach (string next in _bundles.Skip(index + 1).Take(Together - 1)) AssetBundles.GetAssetBundle(next, null);
            AssetBundles.GetAssetBundle(_bundles[index], _ => OpenBundle(index + 1), callbackOnCancel: true);
        }
    }
}
