namespace Game;

public sealed partial class Assets
{
    public static void PreloadAsset(string url, Action<bool>? callback, bool showLoader = false) =>
        PreloadAssets([url], callback, showLoader);

    /// <summary>Downloads files before they are needed, and opens the bundles among them.</summary>
    /// <param name="callback">Receives true at the end, or false if the player has skipped the download.</param>
    /// <param name="showLoader">Shows a window with the number of finished files, in which the player can skip the download.</param>
    public static void PreloadAssets(IReadOnlyList<string>? urls, Action<bool>? callback, bool showLoader = false)
    {
        string[] missing = __Config.IS_PRELOADER_DISABLED ? [] : [.. (urls ?? []).Where(url => url != "" && instance._loads[url] is null)];
        if (missing.Length == 0) callback?.Invoke(true);
        else new Preload(missing, callback, showLoader).Begin();
    }

    /// <summary>
    /// Loads files one after the other, and already requests the next two meanwhile. Files that cannot be loaded are skipped.
    /// </summary>
    /// <param name="request">Loads a single file.</param>
    public static IEnumerator<Wait> LoadInTurn(string[] urls, Action<string, Action<IOResponse>?> request)
    {
        for (int i = 0; i < urls.Length; i++)
        {
            TransitionWindowCtrl.instance?.SetProgress(i / (float)urls.Length);
            bool isOver = false;
            request(urls[i], _ => isOver = true);
            foreach (string next in urls.Skip(i + 1).Take(2)) request(next, null);
            yield return Wait.Until(() => isOver);
        }
    }

    sealed class Preload(string[] urls, Action<bool>? callback, bool showLoader)
    {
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
            string[] bundles = [.. urls.Where(AssetBundles.IsBundle)];
            if (bundles.Length == 0) Finish();
            else Main.instance?.Run(Open(bundles));
        }

        IEnumerator<Wait> Open(string[] bundles)
        {
            yield return Main.instance!.Run(LoadInTurn(bundles,
                static (url, done) => AssetBundles.GetAssetBundle(url, done, callbackOnCancel: true)));
            Finish();
        }

        void Finish()
        {
            _window.OrNull()?.Close();
            End(true);
        }

        void End(bool isComplete)
        {
            if (_isOver) return; // the player has skipped the download before
            _isOver = true;
            callback?.Invoke(isComplete);
        }
    }
}
