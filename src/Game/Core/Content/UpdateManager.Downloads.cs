namespace Game;

public sealed partial class UpdateManager
{
    readonly Dictionary<string, Call> _downloads = []; // by file name, until the response has been processed

    /// <summary>
    /// Downloads files before they are needed, two at a time. Failed downloads are skipped; these files are loaded when they are needed.
    /// </summary>
    /// <param name="callback">Called at the end, or when the disk is full.</param>
    /// <param name="progressCallback">Receives the number of finished files and the total number.</param>
    public void DownloadAndCacheInGameFiles(IEnumerable<string> urls, Action callback, Action<int, int>? progressCallback = null)
    {
        string[] names = [.. urls.Select(Assets.GetFileNameFromUrl)
            .Where(name => FileCache.IsValidFileName(name) && !IsMediaFilePackaged(name) && !_cache.IsListed(name)).Distinct()];
        if (names.Length == 0) callback();
        else Main.instance?.Run(FetchAhead(names, callback, progressCallback));
    }

    IEnumerator<Wait> FetchAhead(string[] names, Action callback, Action<int, int>? progressCallback)
    {
        progressCallback?.Invoke(0, names.Length);
        for (int i = 0; i < names.Length; i++)
        {
            var call = Download(names[i]);
            if (i + 1 < names.Length) Download(names[i + 1]);
            for (; call.IsRunning; LoadingScreens.ShowDownload((i + call.Progress) / names.Length)) yield return Wait.Frame;
            _downloads.Remove(names[i]);
            if (call.Answer is { Status: 200 } answer && !_cache.IsListed(names[i]))
            {
                var writing = _cache.Write(names[i], answer.Body);
                yield return Wait.For(writing);
                if (writing.IsFaulted) break;
                _cache.Add(names[i], answer.Body);
                SaveList();
            }
            progressCallback?.Invoke(i + 1, names.Length);
            LoadingScreens.ShowDownload((i + 1f) / names.Length);
        }
        callback();
    }

    /// <summary>
    /// Downloads files one after the other. The game cannot start without them, so failed downloads are repeated until they succeed.
    /// </summary>
    IEnumerator<Wait> Fetch(string[] names, Action callback)
    {
        for (int i = 0; i < names.Length; i++)
        {
            LoadingScreens.Show($"Updating Guns... {i + 1}/{names.Length}");
            Call call;
            while (true)
            {
                call = Download(names[i]);
                for (; call.IsRunning; LoadingScreens.ShowDownload(call.Progress)) yield return Wait.Frame;
                _downloads.Remove(names[i]);
                if (call.Answer is { Status: 200 }) break;
                bool isAnswered = false;
                UIController.instance?.Confirm("", "Error Downloading File... Please Retry!", ["Retry"], _ => isAnswered = true);
                yield return Wait.Until(() => isAnswered);
            }
            var writing = _cache.Write(names[i], call.Answer.Body);
            yield return Wait.For(writing);
            if (writing.IsFaulted)
            {
                DisplayDiskFullError();
                yield break;
            }
            _cache.Add(names[i], call.Answer.Body);
            SaveList();
        }
        callback();
    }

    Call Download(string name) =>
        _downloads.TryGetValue(name, out var running) ? running : _downloads[name] = App.Current.Http.Get($"{__Config.mediaPath}/{name}");
}
