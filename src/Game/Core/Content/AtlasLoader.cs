namespace Game;

/// <summary>Loads a texture atlas of the interface when one of its pictures is needed for the first time.</summary>
public static class AtlasLoader
{
    const long MiB = 1 << 20, EnoughMemory = 2048; // EnoughMemory is in MiB

    /// <param name="tag">For example "ui_atlas_icons_HD".</param>
    /// <param name="callback">Receives null if the file is not a picture. Never called if the file does not exist.</param>
    public static void RequestAtlas(string tag, Action<Sprite?> callback) => AssetBundles.GetAssetBundle("asb:atlases/" + tag, reply =>
    {
        if (reply.assetBundleAsset is { IsOpen: true } bundle) callback(bundle.GetTextureAsset()?.CreateOrGetSprite());
    });

    /// <summary>Returns true if high-resolution pictures are enabled and the computer has enough memory for them.</summary>
    public static bool CheckForDeviceHardwareQuality()
    {
        bool isFine = LocalStore.instance.GetLocalSetting("hdgraphics", "1") == "1"
            && GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / MiB > EnoughMemory;
        User.instance.settings.UpdateLocalSettings("hdgraphics", isFine ? "1" : "0");
        return isFine;
    }
}
