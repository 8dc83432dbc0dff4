namespace Game;

/// <summary>Pictures and sounds by address, each loaded once for everybody who shows or plays it.</summary>
public sealed partial class Assets : Service<Assets>
{
    readonly SharedLoads _loads = SharedLoads.instance;

    public Assets() => _loads.ForgetAskers();

    /// <summary>
    /// The name of a file on the server, and in the cache: its address without where the media lie, and without parameters.
    /// </summary>
    public static string GetFileNameFromUrl(string url)
    {
        string folder = __Config.mediaPath + "/";
        int start = url.StartsWith(folder, StringComparison.Ordinal) ? folder.Length : 0, end = url.IndexOf('?', start);
        return end < 0 ? url[start..] : url[start..end];
    }

    /// <param name="callback">Finds the picture in <see cref="IOResponse.texture"/>. At once, when it is here already.</param>
    /// <param name="callbackOnCancel">The callback comes also when there is no such picture.</param>
    public static void GetTexture(string? url, Action<IOResponse>? callback, bool callbackOnCancel = false) =>
        Get(url, IORequestOptions.Type.Texture, callback, callbackOnCancel);

    /// <inheritdoc cref="GetTexture"/>
    public static void GetAudio(string? url, Action<IOResponse>? callback, bool callbackOnCancel = false) =>
        Get(url, IORequestOptions.Type.Audio, callback, callbackOnCancel);

    public static IOResponse? ReturnIOResponseFromCache(string url) => instance._loads[url];

    public static void ClearIOResponseCache() => instance._loads.Clear();

    /// <summary>Frees it. Whoever needs it again loads it again.</summary>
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
        // Our own server is going to have it again; others may never.
        bool isOurs = url.StartsWith(__Config.mediaPath, StringComparison.Ordinal)
            || url.StartsWith(__Config.apiPath, StringComparison.Ordinal);
        instance._loads.Get(url, callback, callbackOnCancel,
            then => IO.Request(url, null, then, new() { type = type, waitTillSuccess = isOurs, callbackOnCancel = callbackOnCancel }));
    }
}
