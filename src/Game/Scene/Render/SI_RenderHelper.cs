using Catalogue;

using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// Appearance of an item in its current state: layers of sprite sheets, or
/// an animated model. Other classes use this one to change the appearance.
/// </summary>
public sealed partial class SI_RenderHelper
{
    /// <summary>Fraction of the construction time after which a new building is shown with its walls.</summary>
    const float Half = 0.5f;

    /// <summary>Half the size of a person's base on the ground.</summary>
    static readonly Vector2 Feet = new(0.14f);

    /// <summary>Layers: the item itself, a second layer above it, the pile of uncollected income in front of it, and its door.</summary>
    const int Body = 0, Second = 1, Takings = 2, Door = 4;

    readonly Dictionary<int, SI_RenderPlaneCtrl> _renderPlanes = [];
    readonly Dictionary<int, Items.ItemConf> _customSpriteConfigs = [];
    SceneItemBaseCtrl _parent = null!;
    SI_RenderPrefabCtrl? _renderPrefab;
    SceneItemState _spriteAttackStatePicked = SceneItemState.Attack;
    Lot? _lot;
    bool _isCarried;

    /// <summary>If true, the unit uses its second idle animation, if it has one.</summary>
    public bool IdleSpriteStats { get; set; }

    /// <summary>The thing that is drawn for the item. Null for streets and the ground.</summary>
    public Thing? Thing => (GetRenderPlane(Body)?.Node ?? _renderPrefab?.Node).OrNull();

    /// <summary>Parent node for everything that is attached to the item, such as effects.</summary>
    public Node OriginPoint => Thing ?? _parent.Node;

    public IReadOnlyDictionary<int, SI_RenderPlaneCtrl> GetRenderPlanes() => _renderPlanes;

    public SI_RenderPlaneCtrl? GetRenderPlane(int depth) => _renderPlanes.GetValueOrDefault(depth);

    public void SetParent(SceneItemBaseCtrl val) => _parent = val;

    /// <summary>Returns false if this object has been passed on to another item.</summary>
    public bool BelongsTo(SceneItemBaseCtrl item) => _parent == item;

    /// <summary>Updates the sprites, the model and the effects for the current state.</summary>
    public void UpdateRenderView()
    {
        if (_parent is not { IsGone: false, itemConf: not null, isFreezed: false }) return;
        UpdateSprite();
        UpdatePrefabAnimation();
        UpdateParticleList();
    }

    public void UpdateSprite()
    {
        var conf = _parent.itemConf!;
        // Streets are drawn as a part of the ground.
        if (conf.spriteLinks is null || IsFigure || conf.sceneItemInfo.classType is ClassTypes.Road or ClassTypes.Background) return;
        var set = IsImproved ? null : GetSpriteSet(_parent.state);
        set ??= GetSpriteSet(SceneItemState.Idle);
        foreach (var (depth, plane) in _renderPlanes)
            plane.Node.Active = set?.Any(link => link.depth == depth) == true && (depth != Takings || _takings > 0 && !IsImproved);
        foreach (var link in set ?? []) LoadSprite(link);
        // request the pictures of the finished building in advance
        if (_parent.state == SceneItemState.Building) _parent.App.Scene.Ask(GetNormalLook(_parent.stageHelper!.GetItemConf()));
        if (conf.sceneItemInfo.isWalkable && _parent.state == SceneItemState.Destroyed) GetRenderPlane(Body)?.SetMaxLoop(1);
        if (_parent.wallHelper is { } wall) SetFrame((int)wall.GetWallDirection());
        _parent.gangHelper?.ShowEmblem();
        OnMoveToCell();
    }

    public void UpdatePrefabAnimation()
    {
        if (!IsFigure) return;
        _renderPrefab ??= CreatePrefab(_parent.itemConf!.prefabDataLinks!.names[SceneItemState.Idle][0]);
        _renderPrefab.SetParent(_parent);
        _renderPrefab.OnUpdateParentState();
    }

    /// <summary>Replaces the body of the item with a model that is not part of its configuration. The caller must animate it.</summary>
    public Thing SetModel(string model)
    {
        _renderPrefab?.Node.Destroy();
        _renderPrefab = NewThing().Attach(new SI_RenderPrefabCtrl(model, isLed: true));
        _renderPrefab.Node.HalfSize = Feet;
        UpdatePrefabAnimation();
        RandomizeOrigin(true);
        ShowRing(_ring);
        return _renderPrefab.Node;
    }

    /// <summary>Returns the sprite sheets for a state, or null if the item has none for it.</summary>
    public IReadOnlyList<Items.SpriteLinkInfo>? GetSpriteSet(SceneItemState forState)
    {
        var conf = ShownConf;
        var links = (_parent.ownerId == "e" && conf.sceneItemInfo.enemyModeSource is { } enemy ? enemy : conf).spriteLinks?.links;
        return forState switch
        {
            SceneItemState.Idle or SceneItemState.Idle2 => IdleSpriteStats && Set(SceneItemState.Idle2) is { } second
                ? second : Set(SceneItemState.Idle),
            SceneItemState.Attack => Set(_spriteAttackStatePicked),
            SceneItemState.Walk when _parent.aiHelper.fpsScale > 1 => Set(SceneItemState.WalkRun) ?? Set(SceneItemState.Walk),
            _ => Set(forState),
        };

        IReadOnlyList<Items.SpriteLinkInfo>? Set(SceneItemState state) => links?.GetValueOrDefault(state);
    }

    /// <summary>Replaces the sprite sheet of a layer; null restores the configured one. Becomes visible with the next update.</summary>
    public void SetCustomSpriteConfig(int depth, Items.ItemConf? spriteItemConf)
    {
        if (spriteItemConf is null) _customSpriteConfigs.Remove(depth);
        else _customSpriteConfigs[depth] = spriteItemConf;
    }

    /// <summary>Selects one of the two attack animations at random, if the unit has two.</summary>
    public void RandomizeAttackCycle()
    {
        if (_parent.itemConf!.spriteLinks?.links.ContainsKey(SceneItemState.Attack2) != true) return;
        var picked = _parent.App.Dice.Below(10) < 6 ? SceneItemState.Attack : SceneItemState.Attack2;
        if (picked == _spriteAttackStatePicked) return;
        _spriteAttackStatePicked = picked;
        UpdateSprite();
    }

    /// <summary>Moves the pavement of the lot to the item's current position.</summary>
    public void OnMoveToCell()
    {
        if (_isCarried) return; // PERF: ground, paths and traffic are updated after each change of a lot
        Lot? lot = null;
        if (Thing?.Look is { } look && Models.Kinds.Find(look.Name) is { LotColor: not 0 and var color })
        {
            var (at, size) = (_parent.GetPosition(), _parent.GetSize());
            lot = new((int)at.X, (int)at.Z, (int)size.X, (int)size.Z, new(color));
        }
        if (lot == _lot) return;
        RemovePavement();
        _lot = lot;
        if (lot is { } paved) _parent.App.Scene.Ground.Add(paved);
    }

    /// <inheritdoc cref="SI_RenderPrefabCtrl.Load"/>
    public void SetLoad(string? load) => _renderPrefab?.Load = load;

    /// <summary>Resets everything except the pictures, which are reused by the next item of the same kind.</summary>
    public void Reset()
    {
        (_isCarried, _aims, _isUp) = (false, false, false);
        ShowRing(null);
        _spring?.Cancel();
        _step?.Cancel();
        (_hover, _turn, _spring, _step, _fade) = (null, null, null, null, null); // tweens would keep the removed item in memory
        Shift(default);
        (_lane, IsStepping) = (default, false);
        MoveRenderParticlesToBuffer();
        RemovePavement();
        _customSpriteConfigs.Clear();
        SetLoad(null);
        _fall = null;
        (_shownState, IdleSpriteStats, _spriteAttackStatePicked, _takings) = (null, false, SceneItemState.Attack, 0);
        if (IsSelected) OnSetSelected(false);
        Mark(false);
        DrawAboveBuilding(false);
        foreach (var plane in _renderPlanes.Values)
        {
            plane.ForgetFrame();
            if (_parent.state == SceneItemState.Destroyed) plane.ForgetLook();
        }
        TweenColorCancel();
        SetBlinking(false);
        SetColor(Color.White);
        ShowBody(true);
        if (Thing is not { } thing) return;
        thing.Get<Jolt>()?.Stop();
        (thing.Lift, thing.Sway, thing.Swell, thing.Flash, thing.Grey) = (0, default, 1, default, 0);
    }

    /// <summary>Shows or hides the model. Defeated units are only visible for a moment.</summary>
    public void ShowBody(bool isShown)
    {
        if (_renderPrefab is null) return;
        _renderPrefab.Node.Active = isShown;
        if (_fade is null) return;
        _fade.Cancel();
        _fade = null;
        _renderPrefab.Node.Tint = _renderPrefab.Node.Tint with { A = 1 };
    }

    /// <summary>Removes the pavement of the lot.</summary>
    public void RemovePavement()
    {
        if (_lot is { } left) _parent.App.Scene.Ground.Remove(left);
        _lot = null;
    }

    /// <summary>Configuration for the appearance. A finished building is shown before the server has confirmed it.</summary>
    Items.ItemConf ShownConf => _parent.stageHelper is { IsFinishing: true } stage ? stage.GetItemConf() : _parent.itemConf!;

    /// <summary>True while an existing building is being upgraded. It is shown at its previous level with scaffolding.</summary>
    bool IsImproved => _parent is { state: SceneItemState.Building, stageHelper.IsFirstBuild: false };

    bool IsFigure => _renderPrefab is not null || _parent.itemConf!.prefabDataLinks?.HasPrefabIdle() == true;

    void LoadSprite(Items.SpriteLinkInfo link)
    {
        if ((_customSpriteConfigs.GetValueOrDefault(link.depth)
            ?? Items.instance.GetItem(link.itemId))?.spriteInfo is not { } sheet) return;
        if (!sheet.urls.TryGetValue(_parent.GetDirection(), out string? url)
            && !sheet.urls.TryGetValue(RenderDirection.A0, out url)) return;
        var plane = GetRenderPlane(link.depth) ?? CreatePlane(link.depth);
        plane.SetParent(_parent);
        plane.SetSpriteInfo(sheet);
        plane.SetUrl(link.depth == Body ? LookOf(SceneLooks.Of(url)) : SceneLooks.Of(url));
        plane.StartPlay(true);
    }

    /// <summary>Returns the look for the current state of construction or aiming.</summary>
    /// <param name="look">Name of the sheet's normal look.</param>
    string LookOf(string look)
    {
        if (look == GetNormalLook(ShownConf)) look = Whole;
        if (IsImproved) return $"{look}/works";
        if (_parent.state == SceneItemState.Building && _parent.stageHelper?.GetProgress() >= Half) return $"{Whole}/half";
        return _aims && _parent.state != SceneItemState.Destroyed ? $"{look}/aim" : look;
    }

    /// <summary>Name of the item's normal look.</summary>
    string Whole => GetNormalLook(ShownConf) + _parent.gangHelper?.Variant;

    /// <summary>Returns the name of the normal look for a configuration.</summary>
    public static string GetNormalLook(Items.ItemConf conf) =>
        SceneLooks.Of(Items.instance.GetItem(conf.spriteLinks!.links[SceneItemState.Idle][0].itemId)!.spriteInfo!.urls[RenderDirection.A0]);

    SI_RenderPlaneCtrl CreatePlane(int depth)
    {
        var thing = NewThing();
        if (depth == Takings) // at the front corner, where it is easy to see
        {
            const float Room = Models.Takings.HalfWidth;
            thing.HalfSize = new(Room);
            thing.Position = thing.Position * 2 - new Vector3(Room, 0, Room);
            thing.Active = _takings > 0;
        }
        thing.Position += _shift;
        return _renderPlanes[depth] = thing.Attach(new SI_RenderPlaneCtrl());
    }

    SI_RenderPrefabCtrl CreatePrefab(string model) => NewThing().Attach(new SI_RenderPrefabCtrl(model));

    Thing NewThing()
    {
        var info = _parent.itemConf!.sceneItemInfo;
        Vector2 half = new(info.isoSize.X / 2, info.isoSize.Z / 2);
        return _parent.Node.Add(new Thing { Name = _parent.instanceId, Position = new(half.X, 0, half.Y),
            HalfSize = IsFigure && !info.isVehicle ? Feet : half, Moves = info.isWalkable });
    }
}
