namespace Game;

/// <summary>Keeps the preview scenes. Each is made when it is first asked for, and is active while anybody shows it.</summary>
public sealed class TargetSceneManager : Service<TargetSceneManager>
{
    readonly Dictionary<string, TargetSceneCtrl> _sceneInstanceMap = [];
    readonly Dictionary<string, int> _activationRequests = [];

    /// <summary>By the names under which windows ask for them.</summary>
    public Dictionary<string, Func<TargetSceneCtrl>> Scenes { get; } = new()
    {
        ["CharacterTargetScene"] = static () => new CharactersTargetSceneCtrl(),
        ["CharacterTargetScene_3DBackground"] = static () => new CharactersTargetSceneCtrl { HasCameraMoves = true },
        ["CharacterTargetScene_Splash"] = static () => new CharactersTargetSceneCtrl { disableCameraAdjustment = true },
    };

    public Node TargetSceneContainer { get =>
        field.OrNull() ?? (field = App.Current.Root.Add(new Node { Name = "TargetSceneContainer" })); private set; } = null!;

    /// <param name="cacheKey">Those who give keys of their own get scenes of their own.</param>
    /// <returns>Null when there is none of that name. A new one is seen only once it is activated.</returns>
    public TargetSceneCtrl? CreateGetTargetScene(string sceneName, string? cacheKey = null)
    {
        string key = cacheKey ?? sceneName;
        if (_sceneInstanceMap.GetValueOrDefault(key).OrNull() is { } known) return known;
        return Scenes.TryGetValue(sceneName, out var make) ? _sceneInstanceMap[key] = Create(sceneName, make()) : null;
    }

    /// <summary>What a package of the game's own is called; packages cannot be loaded from elsewhere.</summary>
    /// <param name="callback">Gets null when there is none: its window has to close.</param>
    public void CreateGetTargetSceneAssetBundle(string assetBundlePath, Action<TargetSceneCtrl?> callback) =>
        callback(CreateGetTargetScene(assetBundlePath[(assetBundlePath.LastIndexOf('/') + 1)..], assetBundlePath));

    /// <summary>Counts who shows it: it stays active until the last of them lets go.</summary>
    public void ActivateScene(string sceneName, bool enabled)
    {
        if (App.Current.Root.IsGone || CreateGetTargetScene(sceneName) is not { } scene) return;
        int count = _activationRequests[sceneName] = _activationRequests.GetValueOrDefault(sceneName) + (enabled ? 1 : -1);
        if (count > 0 == scene.Node.Active) return;
        scene.Node.Active = count > 0;
        scene.OnActivateScene(count > 0);
    }

    public void DestroyTargetScene(string sceneName)
    {
        if (_sceneInstanceMap.Remove(sceneName, out var scene)) scene.Node.Destroy();
        if (_activationRequests.ContainsKey(sceneName)) _activationRequests[sceneName] = 0;
    }

    TargetSceneCtrl Create(string name, TargetSceneCtrl scene)
    {
        Diorama diorama = new() { Name = name, Active = false };
        diorama.Attach(scene);
        TargetSceneContainer.Add(diorama);
        return scene;
    }
}
