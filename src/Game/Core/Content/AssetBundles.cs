namespace Game;

/// <summary>
/// Pictures and sounds in files of their own kind, which may be enciphered. Those of "asb:" and a path come with the game; the
/// others are loaded from the server, once.
/// </summary>
public sealed class AssetBundles : Service<AssetBundles>
{
    /// <summary>Begins every enciphered bundle. Those of the first kind are not read any more.</summary>
    public const string encriptionFormatID = "DV0.1", encriptionFormatIDV2 = "DV0.2";

    const string LocalMark = "asb:", Ending = ".asb";

    readonly SharedLoads _loads = SharedLoads.instance;

    /// <summary>Null: bundles are plain files.</summary>
    public static string? encriptionKey => Launch.instance.BundleKey;

    /// <param name="callbackOnCancel">The callback comes also when there is no such bundle.</param>
    public static void GetAssetBundle(string? url, Action<IOResponse>? callback, bool callbackOnCancel = false)
    {
        if (string.IsNullOrEmpty(url)) return;
        instance._loads.Get(url, callback, callbackOnCancel, then =>
        {
            IORequestOptions options = new()
            {
                type = IORequestOptions.Type.AssetBundle, waitTillSuccess = !url.StartsWith(LocalMark, StringComparison.Ordinal),
                callbackOnCancel = callbackOnCancel
            };
            if (options.waitTillSuccess) IO.Request(url, null, then, options);
            else if (LocalFile(url) is { } file) IO.Request("file://" + file, null, then, options);
            else then(new() { orgOptions = options });
        });
    }

    /// <summary>Whether an address stands for a bundle.</summary>
    public static bool IsBundle(string url) =>
        url.StartsWith(LocalMark, StringComparison.Ordinal) || url.EndsWith(Ending, StringComparison.Ordinal)
        || (__Config.buildTargetPostFix != "" && url.EndsWith(__Config.buildTargetPostFix, StringComparison.Ordinal));

    public static IOResponse? ReturnAssetBundleFromCache(string url) => instance._loads[url];

    public static void ClearIOResponseCache() => instance._loads.Clear();

    public bool IsUrlCached(string url) => _loads[url] is not null;

    /// <summary>Frees it. Whoever needs it again loads it again.</summary>
    public void RemoveFromCache(string url) => _loads.Remove(url);

    public bool IsLocalAssetBundleAvailable(string path) => LocalFile(LocalMark + path) is not null;

    /// <summary>What is in a bundle's file; null when it is of another kind, or damaged. Any thread may ask.</summary>
    internal static byte[]? Open(byte[] file, string? key)
    {
        if (key is null) return file;
        try
        {
            return Util.Rijndael_Decrypt(file, key, encriptionFormatIDV2) is { Length: > 0 } content ? content : null;
        }
        catch (Exception error) when (error is ArgumentException or System.Security.Cryptography.CryptographicException)
        {
            return null;
        }
    }

    static string? LocalFile(string url) => AppBuildInfo.MediaFile(url[LocalMark.Length..] + Ending);
}
