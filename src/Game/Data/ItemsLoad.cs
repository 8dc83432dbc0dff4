using Catalogue;

namespace Game;

/// <summary>Loads the configuration.</summary>
public static class ItemsLoad
{
    extension(Items)
    {
        /// <summary>
        /// Loads the possible properties of each kind of item, for developer
        /// tools. The callback receives null if the server does not provide them.
        /// </summary>
        public static void FetchRemoteConfigStructureDataAsync(Action<Json?> callback) =>
            IO.Request(Service("properties_get_structure"), null,
                reply => callback(reply.json), new() { showErr = 0, callbackOnCancel = true });

        /// <summary>Loads the complete current configuration from the server.</summary>
        /// <param name="callback">Receives true if this was successful.</param>
        public static void LoadJSONFromRemoteConfigDirect(Action<bool> callback) =>
            IO.Request(Service("compile_app&appmode_id=4&preview=1"), null, reply =>
        {
            if (reply.json?["groups"] is null) callback(false);
            else Main.instance?.Run(Read(reply.json, () => callback(true)));
        }, new() { showErr = 0, callbackOnCancel = true });

        /// <summary>
        /// Loads the configuration from this device if it is up to date, and otherwise from the server. If a copy
        /// is damaged, the next best source is used. The player cannot continue without a valid configuration.
        /// </summary>
        public static void Init(Action callback) => IO.Api("items/get", null, reply => Main.instance?.Run(Read(reply.json, callback)), new()
        {
            signMode = IORequestOptions.SignMode.NotSigned,
            waitTillSuccess = true,
            apiCacheKey = __Config.MODE == ConfigModes.Live ? AppBuildInfo.Items : null,
        });
    }

    static string Service(string handler) => $"{Launch.instance.Server}/index.php?app_id=7&handler={handler}";

    static IEnumerator<Wait> Read(Json? master, Action callback)
    {
        MediaAddresses media = new(__Config.mediaPath, __Config.buildTargetPostFix,
            PrefersBundles: !__Config.IS_TEXTURE_ASSET_BUNDLE_DISABLED);
        Items? items = null;
        var reading = Task.Run(() => items = Items.Read(master, media));
        yield return Wait.For(reading);
        if (items is not null)
        {
            Items.instance = items;
            UserStore.instance.AddCharacters(items);
            callback();
            yield break;
        }
        var error = reading.Exception!.InnerException!;
        ErrorTrace.instance.HandleException(error.Message, error.StackTrace ?? "");
        if (UpdateManager.instance.InvalidateMasterFile(AppBuildInfo.Items)) Items.Init(callback);
        else UIController.instance?.Confirm("", "The game data is damaged.", ["Retry"],
            _ => Items.Init(callback), closableOnExitButton: false, hideCloseButton: true);
    }
}
