namespace Game;

/// <summary>Loads pictures and sounds by address. Each one is loaded only once and then shared.</summary>
public sealed partial class Assets : Service<Assets>
{
    readonly SharedLoads _loads = SharedLoads.instance;

    public Assets() => _loads.ClearPendingCallbacks();

    /// <summary>
    /// Returns the name of a file on the server and in the cache: its address without the media path and without parameters.
    /// </summary>
    public static string GetFileNameFromUrl(string url)
    {
        string folder = __Config.mediaPath + "/";
        int start = url.StartsWith(folder, StringComparison.Ordinal) ? folder.Length : 0, end = url.IndexOf('?', start);
        return end < 0 ? url[start..] : url[start..end];
    }

    /// <param name="callback">Receives the picture in <see cref="IOResponse.texture"/>.
    /// Called immediately if the picture is already loaded.</param>
    /// <param name="callbackOnCancel">Also calls the callback if the picture does not exist.</param>
    public static void GetTexture(string? url, Action<IOResponse>? callback, bool callbackOnCancel = false) =>
        Get(url, IORequestOptions.Type.Texture, callback, callbackOnCancel);

    /// <param name="callback">Receives the sound in <see cref="IOResponse.audio"/>.
    /// Called immediately if the sound is already loaded.</param>
    /// <param name="callbackOnCancel">Also calls the callback if the sound does not exist.</param>
    public static void GetAudio(string? url, Action<IOResponse>? callback, bool callbackOnCancel = false) =>
        Get(url, IORequestOptions.Type.Audio, callback, callbackOnCancel);

    public static IOResponse? ReturnIOResponseFromCache(string url) => instance._loads[url];

    public static void ClearIOResponseCache() => instance._loads.Clear();

    /// <summary>Releases the file. The next request loads it again.</summary>
    public void RemoveFromCache(string url) => _loads.Remove(url);

    static void Get(string? url, IORequestOptions.Type type, Action<IOResponse>? callback, bool callbackOnCancel)
    {
        if (string.IsNullOrEmpty(url)) return;
        if (AssetBundles.IsBundle(url))
        {
            AssetBundles.GetAssetBundle(url, response =>
            {
                if (type == IORequestOptions.Type.Texture) response.texture = response.assetBundleAsset?.GetTextureAsset();
                else response.audio = response.assetBundleAsset?.GetAudioClip();
                callback?.Invoke(response);
            }, callbackOnCancel);
            return;
        }
        // The game server will be available again, so the request waits for it. Other servers may never answer.
        bool isOurs = url.StartsWith(__Config.mediaPath, StringComparison.Ordinal)
            || url.StartsWith(__Config.apiPath, StringComparison.Ordinal);
        instance._loads.Get(url, callback, callbackOnCancel,
            then => IO.Request(url, null, then, new() { type = type, waitTillSuccess = isOurs, callbackOnCancel = callbackOnCancel }));
    }
}
