namespace Game;

/// <summary>Loads a sheet of the interface when the first picture on it is needed.</summary>
public static class AtlasLoader
{
    const long MiB = 1 << 20, EnoughMemory = 2048;

    /// <param name="tag">Such as "ui_atlas_icons_HD".</param>
    /// <param name="callback">Told null when there is something else under that name. Never told when there is nothing.</param>
    public static void RequestAtlas(string tag, Action<Sprite?> callback) => AssetBundles.GetAssetBundle("asb:atlases/" + tag, reply =>
    {
        if (reply.assetBundleAsset is { IsOpen: true } bundle) callback(bundle.GetTextureAsset()?.CreateOrGetSprite());
    });

    /// <summary>Fine pictures only where there is room for them.</summary>
    public static bool CheckForDeviceHardwareQuality()
    {
        bool isFine = LocalStore.instance.GetLocalSetting("hdgraphics", "1") == "1"
            && GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / MiB > EnoughMemory;
        User.instance.settings.UpdateLocalSettings("hdgraphics", isFine ? "1" : "0");
        return isFine;
    }
}
