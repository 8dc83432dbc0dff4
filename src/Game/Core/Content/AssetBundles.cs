namespace Game;

/// <summary>
/// Loads bundles: files with one picture or sound, which can be encrypted. Addresses that
/// begin with "asb:" refer to installed files. All others are loaded from the server once.
/// </summary>
public sealed class AssetBundles : Service<AssetBundles>
{
    /// <summary>Headers of encrypted bundles. Bundles with the first one are no longer supported.</summary>
    public const string encriptionFormatID = "DV0.1", encriptionFormatIDV2 = "DV0.2";

    const string LocalMark = "asb:", Ending = ".asb";

    readonly SharedLoads _loads = SharedLoads.instance;

    /// <summary>Null if bundles are not encrypted.</summary>
    public static string? encriptionKey => Launch.instance.BundleKey;

    /// <param name="callbackOnCancel">Also calls the callback if the bundle does not exist.</param>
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

    /// <summary>Returns true if the address refers to a bundle.</summary>
    public static bool IsBundle(string url) =>
        url.StartsWith(LocalMark, StringComparison.Ordinal) || url.EndsWith(Ending, StringComparison.Ordinal)
        || (__Config.buildTargetPostFix != "" && url.EndsWith(__Config.buildTargetPostFix, StringComparison.Ordinal));

    public static IOResponse? ReturnAssetBundleFromCache(string url) => instance._loads[url];

    public static void ClearIOResponseCache() => instance._loads.Clear();

    public bool IsUrlCached(string url) => _loads[url] is not null;

    /// <summary>Releases the bundle. The next request loads it again.</summary>
    public void RemoveFromCache(string url) => _loads.Remove(url);

    public bool IsLocalAssetBundleAvailable(string path) => LocalFile(LocalMark + path) is not null;

    /// <summary>Returns the content of a bundle file, or null if it is damaged or has another format. Thread-safe.</summary>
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
