namespace Game;

public sealed partial class UpdateManager
{
    /// <summary>
    /// Asks the server for its supported versions and its current content, and downloads missing files while the splash
    /// screen shows the progress. The callback is not called if the server requires a newer version of the game.
    /// </summary>
    public void CheckUpdates(Action callback)
    {
        if (__Config.MODE == ConfigModes.Local) callback();
        else Main.instance?.Run(Update(callback));
    }

    IEnumerator<Wait> Update(Action callback)
    {
        string member = "bootstrap_file" + __Config.buildTargetPostFix;
        Json current = new();
        yield return Ask(static () => $"{__Config.bootloaderPath}/bootloader.json.gz?_rand={App.Current.Dice.Below(9_999_999)}",
            reply => reply[member]?.Text is { Length: > 0 }, reply => current = reply);
        string address = $"{__Config.mediaPath}/{current[member]!.Text}.gz";
        yield return Ask(() => address, static reply => reply.IsObject, reply => current = reply);

        string version = Util.GetStr(current, ["conf", __Config.platform, "current_version"]) ?? "";
        bool isTooOld = __Config.versionCode < Util.GetInt(current, ["conf", __Config.platform, "min_version_code"]);
        if (isTooOld || __Config.versionCode < Util.GetInt(current, ["conf", __Config.platform, "current_version_code"]))
            ShowUpdateWindow(version, canCancel: !isTooOld);
        if (isTooOld) yield break;

        Json masters = new();
        List<string> missing = [];
        for (int i = 0; current["master_files"]?[i] is { } file; i++)
        {
            if (file["name"]?.Text is not { } name || file["url"]?.Text is not { } url) continue;
            masters[name] = url;
            if (AppBuildInfo.VersionOf(name) != url && !(IsFileCached(url) && _cache.IsValid(url))) missing.Add(url);
        }
        for (int i = 0; current["packed_media"]?[i] is { } file; i++)
            if (file.Text is { } media && !IsMediaFilePackaged(media) && !_cache.IsListed(media)) missing.Add(media);

        bool isComplete = false;
        yield return Main.instance!.Run(Fetch([.. missing.Where(FileCache.IsValidFileName)], () => isComplete = true));
        if (!isComplete) yield break; // the disk is full, and the player has been notified
        if (_cache.SetMasterFiles(masters)) SaveList();
        callback();
    }

    /// <summary>
    /// Repeats a request until its response is valid. If this takes long, the player is told that the game is waiting for the server.
    /// </summary>
    static Routine Ask(Func<string> url, Predicate<Json> isUseful, Action<Json> then)
    {
        return Main.instance!.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            var notice = Main.instance!.After(IO.Patience, static () => IORequestRetryWindowCtrl.instance?.ShowDelay());
            while (true)
            {
                Json? reply = null;
                IO.Request(url(), null, response => reply = response.json, new() { waitTillSuccess = true });
                yield return Wait.Until(() => reply is not null);
                if (isUseful(reply!))
                {
                    notice.Stop();
                    IORequestRetryWindowCtrl.instance?.Banner.Hide();
                    then(reply!);
                    yield break;
                }
                yield return Wait.Seconds(1);
            }
        }
    }

    /// <param name="canCancel">False if the server no longer supports this version: the window cannot be closed.</param>
    static void ShowUpdateWindow(string currentVersion, bool canCancel) => UIController.instance?.Confirm(
        "Version " + currentVersion,
        "Update Available! Please update to the latest version of the game from the Store.",
        canCancel ? ["Later", "Goto Store"] : ["Goto Store"],
        answer =>
        {
            if (answer == (canCancel ? 1 : 0)) Util.GotoAppStore();
            if (!canCancel) ShowUpdateWindow(currentVersion, canCancel);
        },
        closableOnExitButton: canCancel,
        hideCloseButton: true);
}
