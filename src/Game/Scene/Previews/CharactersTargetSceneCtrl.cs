using Catalogue;

namespace Game;

/// <summary>
/// Preview scene that shows one model at a time, such as a person, a vehicle or a building. The camera
/// angle depends on the model and on the type of window. Models that were shown before are kept for reuse.
/// </summary>
public sealed partial class CharactersTargetSceneCtrl : TargetSceneCtrl
{
    /// <summary>Seconds between the deactivation of the scene and the removal of its models.</summary>
    const float ReleaseDelay = 2;

    readonly Dictionary<string, CharacterPrefabCtrl> _characterInstanceMap = [];
    CharacterPrefabCtrl? _currentCharacter;
    InfoWindowType _previewWindowType = InfoWindowType.Generic;
    ResearchLights? _research;
    bool _researchStats, _zoomMode;

    /// <summary>If true, the camera does not move when another model is shown.</summary>
    public bool disableCameraAdjustment;

    /// <summary>If true, each new model is shown with a short camera movement.</summary>
    public bool HasCameraMoves { get; init; }

    public Node CharacterPivot => field ??= Node.Add(new Node { Name = "CharacterPivot" });

    public CharacterPrefabCtrl? CurrentCharacter => _currentCharacter.OrNull();

    /// <summary>Shows the model in grey. Used for models that are not available to the player yet.</summary>
    public bool SceneCameraGrayscale { get => Node.Grey > 0; set => Node.Grey = value ? 1 : 0; }

    /// <summary>Picture behind the model.</summary>
    public SceneBackgroundCtrl SceneBackgroundImageItem => field ??= Node.Attach<SceneBackgroundCtrl>();

    /// <summary>Shows a model.</summary>
    /// <param name="characterName">Name of the model in the configuration.</param>
    public CharacterPrefabCtrl? CreateGetCharacterFromPrefab(string characterName,
        Items.ItemConf itemConf, InfoWindowType previewWindowType = InfoWindowType.Generic) =>
        CreateGetCharacterFromPrefab(characterName, itemConf, CharacterPrefabs.GetPrefab(characterName), previewWindowType);

    /// <summary>Shows a model that is created from a template if necessary.</summary>
    /// <param name="instanceKey">Key under which the model is kept for reuse.</param>
    /// <returns>Null if the model does not exist yet and there is no template.</returns>
    public CharacterPrefabCtrl? CreateGetCharacterFromPrefab(string instanceKey, Items.ItemConf itemConf,
        Template<CharacterPrefabCtrl>? characterPrefab, InfoWindowType previewWindowType = InfoWindowType.Generic)
    {
        _previewWindowType = previewWindowType;
        HideAllCharacters();
        _yaw = 0;
        if (!_characterInstanceMap.TryGetValue(instanceKey, out var character) && characterPrefab is not null)
        {
            character = _characterInstanceMap[instanceKey] = characterPrefab.Create(CharacterPivot, active: false);
            PictureUsage.instance.IncrUsageCount(instanceKey, 1, canUnload: true);
        }
        if (character is not null) Show(character, itemConf);
        ShowResearchEffect(_researchStats);
        return character;
    }

    /// <summary>
    /// Shows a model by the path of its asset bundle. All models are included in the game, so only the last part of the path is used.
    /// </summary>
    public void CreateGetCharacterFromStreamingAssetBundle(string assetBundlePath, Items.ItemConf itemConf) =>
        CreateGetCharacterFromPrefab(assetBundlePath, itemConf,
            CharacterPrefabs.GetPrefab(assetBundlePath[(assetBundlePath.LastIndexOf('/') + 1)..]));

    public void HideAllCharacters()
    {
        if (CurrentCharacter is { } shown) shown.Node.Active = false;
        _currentCharacter = null;
    }

    /// <summary>Shows lights around the model while research improves it. People also run.</summary>
    public void ShowResearchEffect(bool show)
    {
        _researchStats = show;
        if (show) _research ??= Node.Attach(new ResearchLights());
        if (_research is not null) _research.Shines = show && CurrentCharacter is not null;
        CurrentCharacter?.ShowResearchAnimationEffect(show);
    }

    public void SetSceneBackgroundSprite(string spriteName) => SceneBackgroundImageItem.SetSprite(spriteName);

    public override void OnActivateScene(bool activate) =>
        Util.LazyExec($"OnActivateScene-{Node.Id}", ReleaseDelay, () => { if (!activate && this.IsAlive()) Release(); });

    protected override void OnDestroy() => Release();

    void Show(CharacterPrefabCtrl character, Items.ItemConf itemConf)
    {
        _currentCharacter = character;
        character.Node.Active = true;
        character.Node.Tint = Color.TryParse(itemConf.sceneItemInfo.defaultColorTint ?? "", out var tint) ? tint : Color.White;
        character.SetScale(itemConf.prefabConf?.previewScale ?? 1);
        PutPivot();
        if (!disableCameraAdjustment) PlaceCamera(character, itemConf);
    }

    void Release()
    {
        _currentCharacter = null;
        SceneBackgroundImageItem.Release();
        foreach (var (key, character) in _characterInstanceMap)
        {
            PictureUsage.instance.IncrUsageCount(key, -1, canUnload: true);
            character.Node.Destroy();
        }
        _characterInstanceMap.Clear();
    }
}
