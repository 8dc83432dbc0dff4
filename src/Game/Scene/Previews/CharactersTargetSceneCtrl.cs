using Catalogue;

namespace Game;

/// <summary>
/// Shows one model at a time: somebody, a boss, a gun, a car or a house. It keeps those it has shown, sees each from where it looks best
/// in that kind of window, turns it by hand or by itself, and comes near.
/// </summary>
public sealed partial class CharactersTargetSceneCtrl : TargetSceneCtrl
{
    /// <summary>Seconds for which the models are kept that nobody looks at.</summary>
    const float Patience = 2;

    readonly Dictionary<string, CharacterPrefabCtrl> _characterInstanceMap = [];
    CharacterPrefabCtrl? _currentCharacter;
    InfoWindowType _previewWindowType = InfoWindowType.Generic;
    ResearchLights? _research;
    bool _researchStats, _zoomMode;

    /// <summary>The camera stays where it is, whatever is shown.</summary>
    public bool disableCameraAdjustment;

    /// <summary>It comes a little nearer with each model, and goes back from a close look.</summary>
    public bool HasCameraMoves { get; init; }

    public Node CharacterPivot => field ??= Node.Add(new Node { Name = "CharacterPivot" });

    public CharacterPrefabCtrl? CurrentCharacter => _currentCharacter.OrNull();

    /// <summary>What the player cannot have yet has no colours.</summary>
    public bool SceneCameraGrayscale { get => Node.Grey > 0; set => Node.Grey = value ? 1 : 0; }

    /// <summary>A picture behind the model.</summary>
    public SceneBackgroundCtrl SceneBackgroundImageItem => field ??= Node.Attach<SceneBackgroundCtrl>();

    /// <param name="characterName">Of a model, as the configuration calls it.</param>
    public CharacterPrefabCtrl? CreateGetCharacterFromPrefab(string characterName,
        Items.ItemConf itemConf, InfoWindowType previewWindowType = InfoWindowType.Generic) =>
        CreateGetCharacterFromPrefab(characterName, itemConf, CharacterPrefabs.GetPrefab(characterName), previewWindowType);

    /// <param name="instanceKey">The same for the same model: it is kept under it.</param>
    /// <returns>Null when there is neither such a model yet nor a template for one.</returns>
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

    /// <summary>Models come with the game; a package's last name is that of its model.</summary>
    public void CreateGetCharacterFromStreamingAssetBundle(string assetBundlePath, Items.ItemConf itemConf) =>
        CreateGetCharacterFromPrefab(assetBundlePath, itemConf,
            CharacterPrefabs.GetPrefab(assetBundlePath[(assetBundlePath.LastIndexOf('/') + 1)..]));

    public void HideAllCharacters()
    {
        if (CurrentCharacter is { } shown) shown.Node.Active = false;
        _currentCharacter = null;
    }

    /// <summary>Lights circle round whoever is being improved, and he works for it.</summary>
    public void ShowResearchEffect(bool show)
    {
        _researchStats = show;
        if (show) _research ??= Node.Attach(new ResearchLights());
        if (_research is not null) _research.Shines = show && CurrentCharacter is not null;
        CurrentCharacter?.ShowResearchAnimationEffect(show);
    }

    public void SetSceneBackgroundSprite(string spriteName) => SceneBackgroundImageItem.SetSprite(spriteName);

    public override void OnActivateScene(bool activate) =>
        Util.LazyExec($"OnActivateScene-{Node.Id}", Patience, () => { if (!activate && this.IsAlive()) Release(); });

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
