namespace Game;

/// <summary>Creates the preview scenes when they are needed for the first time, and activates them while they are shown.</summary>
public sealed class TargetSceneManager : Service<TargetSceneManager>
{
    readonly Dictionary<string, TargetSceneCtrl> _sceneInstanceMap = [];
    readonly Dictionary<string, int> _activationRequests = [];

    /// <summary>Functions that create the preview scenes, by the names that windows use.</summary>
    public Dictionary<string, Func<TargetSceneCtrl>> Scenes { get; } = new()
    {
        ["CharacterTargetScene"] = static () => new CharactersTargetSceneCtrl(),
        ["CharacterTargetScene_3DBackground"] = static () => new CharactersTargetSceneCtrl { HasCameraMoves = true },
        ["CharacterTargetScene_Splash"] = static () => new CharactersTargetSceneCtrl { disableCameraAdjustment = true },
    };

    public Node TargetSceneContainer { get =>
        field.OrNull() ?? (field = App.Current.Root.Add(new Node { Name = "TargetSceneContainer" })); private set; } = null!;

    /// <summary>
    /// Returns a preview scene and creates it if necessary. A new scene is inactive until <see cref="ActivateScene"/> is called.
    /// </summary>
    /// <param name="cacheKey">Callers with different keys get different instances of the scene.</param>
    /// <returns>Null if the name is unknown.</returns>
    public TargetSceneCtrl? CreateGetTargetScene(string sceneName, string? cacheKey = null)
    {
        string key = cacheKey ?? sceneName;
        if (_sceneInstanceMap.GetValueOrDefault(key).OrNull() is { } known) return known;
        return Scenes.TryGetValue(sceneName, out var make) ? _sceneInstanceMap[key] = Create(sceneName, make()) : null;
    }

    /// <summary>Returns a preview scene by the path of its asset bundle. Only scenes that are included in the game can be used.</summary>
    /// <param name="callback">Receives null if the scene does not exist. The window must close then.</param>
    public void CreateGetTargetSceneAssetBundle(string assetBundlePath, Action<TargetSceneCtrl?> callback) =>
        callback(CreateGetTargetScene(assetBundlePath[(assetBundlePath.LastIndexOf('/') + 1)..], assetBundlePath));

    /// <summary>Activates a scene until all callers that activated it have deactivated it again.</summary>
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
