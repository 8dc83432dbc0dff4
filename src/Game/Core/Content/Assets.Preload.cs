namespace Game;

public sealed partial class Assets
{
    /// <summary>Bundles that are opened at once.</summary>
    const int Together = 3;

    public static void PreloadAsset(string url, Action<bool>? callback, bool showLoader = false) => PreloadAssets([url], callback, showLoader);

    /// <summary>Brings files onto this device before they are needed, and opens the bundles among them.</summary>
    /// <param name="callback">True at the end; false when the player does not want to wait for it.</param>
    /// <param name="showLoader">With a window that counts them, which the player may skip.</param>
    public static void PreloadAssets(IReadOnlyList<string>? urls, Action<bool>? callback, bool showLoader = false)
    {
        string[] missing = __Config.IS_PRELOADER_DISABLED ? [] : [.. (urls ?? []).Where(url => url != "" && instance._loads[url] is null)];
        if (missing.Length == 0) callback?.Invoke(true);
        else new Preload(missing, callback, showLoader).Begin();
    }

    sealed class Preload(string[] urls, Action<bool>? callback, bool showLoader)
    {
        readonly string[] _bundles = [.. urls.Where(AssetBundles.IsBundle)];
        LoadingWindowCtrl? _window;
        bool _isOver;

        public void Begin() => UpdateManager.instance.DownloadAndCacheInGameFiles(urls, OpenBundles, ShowProgress);

        void ShowProgress(int done, int total)
        {
            if (done == 0 && showLoader)
                EffectsOverlayManager.instance?.ShowWindow(Templates.LoadingWindow, new LoadingWindowOptions
                {
                    hasMask = false,
                    noQueue = true,
                    soundEffect = false,
                    initCallback = window => _window = window as LoadingWindowCtrl,
                    onCancel = () => End(false),
                });
            _window.OrNull()?.UpdateStatus(done, total);
            TransitionWindowCtrl.instance?.SetProgressLabel($"{done}/{total}");
        }

        void OpenBundles()
        {
            TransitionWindowCtrl.instance?.SetTitle("Loading Assets...");
            OpenBundle(0);
        }

        /// <summary>One after the other; the next two are on their way meanwhile.</summary>
        void OpenBundle(int index)
        {
            if (index == _bundles.Length)
            {
                _window.OrNull()?.Close();
                End(true);
                return;
            }
            TransitionWindowCtrl.instance?.SetProgress(index / (float)_bundles.Length);
            foreach (string next in _bundles.Skip(index + 1).Take(Together - 1)) AssetBundles.GetAssetBundle(next, null);
            AssetBundles.GetAssetBundle(_bundles[index], _ => OpenBundle(index + 1), callbackOnCancel: true);
        }

        void End(bool isComplete)
        {
            if (_isOver) return; // the player has gone on long ago
            _isOver = true;
            callback?.Invoke(isComplete);
        }
    }
}
