using Catalogue;

namespace Game;

/// <summary>
/// State of the workbench: copies of the selected items in rows, and their animation.
/// It outlives its window, which is recreated when another ground is loaded.
/// </summary>
public sealed class Workbench
{
    /// <summary>Maximum distance of a copy from the middle, in cells.</summary>
    const int Farthest = 10;

    readonly List<SceneItemBaseCtrl> _copies = [];
    readonly TestAttacks _attacks;
    RangeRingCtrl? _ring;

    /// <summary>Direction of the copies in degrees. Also applies to copies that are placed later, like the tint.</summary>
    float _angle;
    Color? _tint;

    public Workbench() => _attacks = new(Scene);

    public static SceneController Scene => SceneController.instance!;

    public IReadOnlyList<SceneItemBaseCtrl> Copies => _copies;

    /// <summary>IDs of the selected items. The selection is kept when another ground is loaded.</summary>
    public List<int> Chosen { get; } = [];

    /// <summary>Opened model files.</summary>
    public List<MeshObject> Opened { get; } = [];

    /// <summary>Addresses of the opened files that are selected.</summary>
    public List<string> ChosenFiles { get; } = [];

    public bool HasChoice => Chosen.Count + ChosenFiles.Count > 0;

    /// <summary>Level of the copies, counted from 0. Items with fewer levels use their highest one.</summary>
    public int Level { get; set; }

    /// <summary>Number of copies of each item.</summary>
    public int Count { get; set; } = 1;

    /// <summary>Free cells between two copies.</summary>
    public int Gap { get; set; }

    /// <summary>Index in <see cref="Grounds"/>.</summary>
    public int Ground { get; set; }

    /// <summary>
    /// True after the configuration was reloaded. From then on, files are loaded from
    /// the server instead of the local cache, because they may have changed, too.
    /// </summary>
    public bool IsRenewed { get; set; }

    public bool HasTarget { get; private set; }

    /// <summary>Current animation of all copies.</summary>
    public SceneItemState Animation { get; private set; }

    /// <summary>Frames per second of the animations, except for walking. 0 for the configured rate.</summary>
    public int Rate
    {
        get;
        set
        {
            field = value;
            foreach (var copy in _copies) ApplyFrameRate(copy);
        }
    }

    public static IReadOnlyList<Items.ItemConf> Grounds => [.. ((string[])["SCENES", "BOSS_FIGHT_SCENES", "MISSION_SCENES"])
        .SelectMany(static group => Items.instance.GetGroup(group)?.AllItems() ?? [])
        .Distinct().Where(static scene => Items.instance.GetLinked(scene, "sbg") is not null)];

    /// <summary>Placeholder item that displays a model from a file.</summary>
    static Items.ItemConf? FileModelItem => Items.instance.GetItemByName("STUNT_DOUBLE");

    /// <summary>
    /// Returns the address of a file that was typed by the user, possibly with quotation
    /// marks: a URL, an absolute path on this device, or a path within the game's media.
    /// </summary>
    public static string AddressOf(string file)
    {
        file = file.Trim('"', ' ').Replace('\\', '/');
        if (file.Contains("://", StringComparison.Ordinal)) return file;
        return Path.IsPathRooted(file) ? $"file://{file}" : $"{__Config.mediaPath}/{file}";
    }

    /// <summary>Called when the ground has been loaded.</summary>
    internal void Begin()
    {
        _copies.Clear();
        (HasTarget, _angle, _tint) = (false, 0, null);
        Scene.combatHelper.Begin("workbench", _attacks);
    }

    /// <summary>Places copies of all selected items, as far as there is room.</summary>
    /// <returns>Number of copies.</returns>
    public int Place()
    {
        Clear();
        List<(Items.ItemConf Item, string? File)> items =
        [
            .. from item in Chosen.Distinct().Select(Items.instance.GetItem).OfType<Items.ItemConf>()
               where item.IsSceneItem
               select (item, (string?)null),
            .. FileModelItem is { } extra ? ChosenFiles.Select(file => (extra, file)) : [],
        ];
        if (items.Count == 0) return 0;
        int step = (int)items.Max(static it => MathF.Max(it.Item.sceneItemInfo.isoSize.X, it.Item.sceneItemInfo.isoSize.Z)) + Gap;
        var wanted = Enumerable.Repeat(items, Count).SelectMany(static all => all);
        foreach (var ((item, file), at) in wanted.Zip(Places(step))) // ends when there is no more room
        {
            if (Add(item, at) is not { } copy) continue;
            if (file is not null) copy.renderMeshHelper.LoadModel(file);
            _copies.Add(copy);
        }
        if (_copies.Count == 0) return 0;
        foreach (var copy in _copies) ApplyAngle(copy);
        Paint(_tint);
        Animate(Animation);
        ShowRange(_copies[0]);
        FocusCamera();
        return _copies.Count;
    }

    public void Clear()
    {
        ShowRange(null);
        foreach (var copy in _copies)
        {
            if (copy.IsGone) continue;
            _attacks.OnRemoved(copy);
            copy.particleHelper.ClearAllParticles();
            copy.assignmentHelper?.OnMoveSceneItemToBuffer(); // the units stationed on it
            Scene.itemsHelper.RemoveSceneItem(copy.instanceId, shouldBuffer: false);
        }
        _copies.Clear();
    }

    /// <summary>Starts an animation on all copies: waiting, attacking, walking, running or being destroyed.</summary>
    public void Animate(SceneItemState what)
    {
        Animation = what;
        foreach (var copy in _copies)
        {
            copy.RestoreDestroyed();
            _attacks.Stop(copy);
            copy.aiHelper.StopWander();
            copy.walkHelper?.SetRunMode(what == SceneItemState.WalkRun);
            if (what == SceneItemState.Attack) _attacks.Fire(copy);
            else if (what == SceneItemState.Destroyed) copy.SetDestroyed();
            else if (what is SceneItemState.Walk or SceneItemState.WalkRun) copy.aiHelper.SetWanderScene(true);
            else copy.SetState(what);
            ApplyFrameRate(copy);
        }
    }

    /// <summary>Applies <see cref="Rate"/>. Walking is excluded, because there the animation has to match the speed.</summary>
    void ApplyFrameRate(SceneItemBaseCtrl copy)
    {
        if (Animation is SceneItemState.Walk or SceneItemState.WalkRun) return;
        copy.aiHelper.fpsScale = Rate == 0 ? 1 : Rate / SI_RenderPrefabCtrl.FpsOf(copy, Animation);
    }

    /// <summary>Applies changes of the configuration to the copies.</summary>
    /// <param name="picked">Copy whose range is shown.</param>
    public void ApplyChanges(SceneItemBaseCtrl? picked)
    {
        Animate(Animation);
        ShowRange(picked);
        FocusCamera();
    }

    public void SetTarget(bool isShown)
    {
        _attacks.ShowTarget(HasTarget = isShown);
        if (_copies.Count > 0) FocusCamera();
        if (Animation == SceneItemState.Attack) Animate(Animation);
    }

    /// <param name="angle">Degrees: 0 looks towards +z, 90 towards +x.</param>
    public void Turn(float angle)
    {
        _angle = angle;
        foreach (var copy in _copies) ApplyAngle(copy);
        if (Animation == SceneItemState.Attack && !HasTarget) Animate(Animation); // the direction of fire has changed
    }

    void ApplyAngle(SceneItemBaseCtrl copy)
    {
        copy.SetAngle(_angle);
        foreach (var man in copy.assignmentHelper?.GetAllUnitsList() ?? []) man.SetAngle(_angle);
        if (copy.turretHelper is not null) copy.renderHelper.Aim(_angle);
    }

    /// <summary>Tints all copies. Null restores their own colours.</summary>
    public void Paint(Color? tint)
    {
        _tint = tint;
        foreach (var copy in _copies) copy.renderHelper.SetColor(tint ?? Color.White);
    }

    /// <summary>Shows the range of a copy as a ring on the ground. Null hides the ring.</summary>
    public void ShowRange(SceneItemBaseCtrl? copy)
    {
        if (_ring.OrNull() is null && copy is not null) _ring = Scene.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl());
        _ring.OrNull()?.Show(copy);
    }

    /// <summary>Distance between the copy and the target in cells. Null without a target.</summary>
    public float? DistanceOf(SceneItemBaseCtrl copy) =>
        _attacks.Target is { } target && target != copy
            ? Vector3.Distance(copy.GetTransformCenterPoint(), target.GetTransformCenterPoint()) : null;

    /// <summary>Moves the camera so that all copies, the target and the range fit into the part of the screen beside the window.</summary>
    void FocusCamera()
    {
        const float Aside = 0.57f, Nearest = 3.5f, Farthest = 16, Reach = 0.85f, Seconds = 0.6f; // Aside: fraction of the zoom
        Vector3 from = _copies[0].GetPosition(), to = from;
        foreach (var item in HasTarget ? [.. _copies, _attacks.Target!] : _copies)
            (from, to) = (Vector3.Min(from, item.GetPosition()), Vector3.Max(to, item.GetPosition() + item.GetSize()));
        float zoom = Math.Clamp(MathF.Max((to - from).Length() * 0.6f, _copies[0].aiHelper.GetRange() * Reach), Nearest, Farthest);
        var aside = Iso.OnGround(new(-Aside * zoom, 0));
        CameraController.instance!.ZoomTo(zoom, Seconds);
        CameraController.instance.FocusToPosition((from + to) / 2 + new Vector3(aside.X, 0, aside.Y), Seconds);
    }

    SceneItemBaseCtrl? Add(Items.ItemConf item, Vector3 at)
    {
        var conf = item.AtLevel(Level);
        var record = SC_ItemsHelper.CreateItemData(item.itemId, conf.masteryLevel, at);
        if (conf.sceneItemInfo.unitListStandHeight is { Count: > 0 } places) // guns and towers only fire with units on them
        {
            var (unit, room) = places.MaxBy(static place => Items.instance.GetItem(place.Key)?.aiConfig.range);
            record[ThingField.Guards] =
                new Json { [$"{unit}"] = conf.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Turret ? 1 : room };
        }
        string owner = conf.aiConfig.targetSameTeam ? TestAttacks.TargetOwner : TestAttacks.Owner; // healers only heal their own side
        var copy = Scene.itemsHelper.AddSceneItem(record, null, owner);
        copy?.assignmentHelper?.PopulateForFight();
        return copy;
    }

    /// <summary>
    /// Returns positions from the middle outwards. Positions beside each other
    /// on the screen come first, because copies behind each other would overlap.
    /// </summary>
    static IEnumerable<Vector3> Places(int step)
    {
        int most = Farthest / step;
        var all = Enumerable.Range(-most, 2 * most + 1);
        return from x in all
               from z in all
               orderby Math.Abs(x - z) + 1.5f * Math.Abs(x + z)
               let at = new Vector3(x, 0, z) * step
               where !IsTargets(at, step)
               select at;
    }

    static bool IsTargets(Vector3 at, int size)
    {
        var target = TestAttacks.TargetPlace;
        float side = TestAttacks.TargetConf?.sceneItemInfo.isoSize.X ?? 0;
        return at.X < target.X + side && at.X + size > target.X && at.Z < target.Z + side && at.Z + size > target.Z;
    }
}
