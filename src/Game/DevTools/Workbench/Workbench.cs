using Catalogue;

namespace Game;

/// <summary>
/// What stands on the workbench: copies of the chosen items in rows, and what they do. It outlives its window, which goes and comes
/// back when another ground is laid.
/// </summary>
public sealed class Workbench
{
    /// <summary>Cells from the middle to the last that has room.</summary>
    const int Farthest = 10;

    readonly List<SceneItemBaseCtrl> _copies = [];
    readonly TestAttacks _attacks;
    RangeRingCtrl? _ring;

    public Workbench() => _attacks = new(Scene);

    public static SceneController Scene => SceneController.instance!;

    public IReadOnlyList<SceneItemBaseCtrl> Copies => _copies;

    /// <summary>What was placed last, to be placed again.</summary>
    public List<int> Chosen { get; } = [];

    /// <summary>Model files that have been opened, and the addresses of those among them that are placed, too.</summary>
    public List<MeshObject> Opened { get; } = [];

    /// <inheritdoc cref="Opened"/>
    public List<string> ChosenFiles { get; } = [];

    public bool HasChoice => Chosen.Count + ChosenFiles.Count > 0;

    /// <summary>Counts from 0. What has fewer levels has its last one.</summary>
    public int Level { get; set; }

    /// <summary>Of each item.</summary>
    public int Count { get; set; } = 1;

    /// <summary>Cells from one to the next, beyond what they take.</summary>
    public int Gap { get; set; }

    /// <summary>Number of the ground among <see cref="Grounds"/>.</summary>
    public int Ground { get; set; }

    /// <summary>The configuration was loaded anew. From then on no file is taken from this device: it may have changed, too.</summary>
    public bool IsRenewed { get; set; }

    public bool HasTarget { get; private set; }

    /// <summary>What all of them do.</summary>
    public SceneItemState Does { get; private set; }

    /// <summary>Pictures that those who move show in a second; 0 for as many as they should.</summary>
    public int Rate
    {
        get;
        set
        {
            field = value;
            foreach (var copy in _copies) Pace(copy);
        }
    }

    public static IReadOnlyList<Items.ItemConf> Grounds => [.. ((string[])["SCENES", "BOSS_FIGHT_SCENES", "MISSION_SCENES"])
        .SelectMany(static group => Items.instance.GetGroup(group)?.AllItems() ?? [])
        .Distinct().Where(static scene => Items.instance.GetLinked(scene, "sbg") is not null)];

    /// <summary>Who wears what comes from a file.</summary>
    static Items.ItemConf? Extra => Items.instance.GetItemByName("STUNT_DOUBLE");

    /// <summary>
    /// Of a file as somebody writes it, perhaps between quotation marks: on this device, elsewhere, or among those that come with the game.
    /// </summary>
    public static string AddressOf(string file)
    {
        file = file.Trim('"', ' ').Replace('\\', '/');
        if (file.Contains("://", StringComparison.Ordinal)) return file;
        return Path.IsPathRooted(file) ? $"file://{file}" : $"{__Config.mediaPath}/{file}";
    }

    /// <summary>The ground is laid, and nothing stands on it.</summary>
    internal void Begin()
    {
        _copies.Clear();
        HasTarget = false;
        Scene.combatHelper.Begin("workbench", _attacks);
    }

    /// <returns>How many there are now.</returns>
    public int Place()
    {
        Clear();
        List<(Items.ItemConf Item, string? File)> items =
        [
            .. from item in Chosen.Distinct().Select(Items.instance.GetItem).OfType<Items.ItemConf>()
               where item.IsSceneItem
               select (item, (string?)null),
            .. Extra is { } extra ? ChosenFiles.Select(file => (extra, file)) : [],
        ];
        if (items.Count == 0) return 0;
        int step = (int)items.Max(static it => MathF.Max(it.Item.sceneItemInfo.isoSize.X, it.Item.sceneItemInfo.isoSize.Z)) + Gap;
        var wanted = Enumerable.Repeat(items, Count).SelectMany(static all => all);
        foreach (var ((item, file), at) in wanted.Zip(Places(step))) // as long as there is ground left
        {
            if (Add(item, at) is not { } copy) continue;
            if (file is not null) copy.renderMeshHelper.LoadModel(file);
            _copies.Add(copy);
        }
        if (_copies.Count == 0) return 0;
        Do(Does);
        ShowRange(_copies[0]);
        Look();
        return _copies.Count;
    }

    public void Clear()
    {
        ShowRange(null);
        foreach (var copy in _copies)
        {
            if (copy.IsGone) continue;
            _attacks.Forget(copy);
            copy.particleHelper.ClearAllParticles();
            copy.assignmentHelper?.OnMoveSceneItemToBuffer(); // its crew
            Scene.itemsHelper.RemoveSceneItem(copy.instanceId, shouldBuffer: false);
        }
        _copies.Clear();
    }

    /// <summary>All do the same: wait, fire, walk about, run, or fall.</summary>
    public void Do(SceneItemState what)
    {
        Does = what;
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
            Pace(copy);
        }
    }

    /// <summary>Whoever walks sets his feet where they belong, however fast he is.</summary>
    void Pace(SceneItemBaseCtrl copy)
    {
        if (Does is SceneItemState.Walk or SceneItemState.WalkRun) return;
        copy.aiHelper.fpsScale = Rate == 0 ? 1 : Rate / SI_RenderPrefabCtrl.FpsOf(copy, Does);
    }

    /// <summary>Their configuration has changed.</summary>
    /// <param name="picked">Whose range is shown.</param>
    public void Renew(SceneItemBaseCtrl? picked)
    {
        Do(Does);
        ShowRange(picked);
        Look();
    }

    public void SetTarget(bool isShown)
    {
        _attacks.ShowTarget(HasTarget = isShown);
        if (_copies.Count > 0) Look();
        if (Does == SceneItemState.Attack) Do(Does);
    }

    /// <param name="angle">Degrees: 0 looks towards +z, 90 towards +x.</param>
    public void Turn(float angle)
    {
        foreach (var copy in _copies)
        {
            copy.SetAngle(angle);
            foreach (var man in copy.assignmentHelper?.GetAllUnitsList() ?? []) man.SetAngle(angle);
            if (copy.turretHelper is not null) copy.renderHelper.Aim(angle);
        }
        if (Does == SceneItemState.Attack && !HasTarget) Do(Does); // it fires straight ahead
    }

    /// <summary>Null for their own colours.</summary>
    public void Paint(Color? tint)
    {
        foreach (var copy in _copies) copy.renderHelper.SetColor(tint ?? Color.White);
    }

    /// <summary>How far it reaches, as a ring on the ground.</summary>
    public void ShowRange(SceneItemBaseCtrl? copy)
    {
        if (_ring.OrNull() is null && copy is not null) _ring = Scene.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl());
        _ring.OrNull()?.Show(copy);
    }

    /// <summary>Cells between it and the target; null without one.</summary>
    public float? DistanceOf(SceneItemBaseCtrl copy) =>
        _attacks.Target is { } target && target != copy
            ? Vector3.Distance(copy.GetTransformCenterPoint(), target.GetTransformCenterPoint()) : null;

    /// <summary>All of them, the target, and how far they reach, in the part of the screen that the window leaves free.</summary>
    void Look()
    {
        const float Aside = 0.57f, Nearest = 3.5f, Farthest = 16, Reach = 0.85f, Seconds = 0.6f; // of half the height of the view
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
        var record = SC_ItemsHelper.RecordOf(item.itemId, conf.masteryLevel, at);
        if (conf.sceneItemInfo.unitListStandHeight is { Count: > 0 } places) // a gun needs somebody, and a tower is nothing without
        {
            var (unit, room) = places.MaxBy(static place => Items.instance.GetItem(place.Key)?.aiConfig.range);
            record[ThingField.Guards] =
                new Json { [$"{unit}"] = conf.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Turret ? 1 : room };
        }
        string owner = conf.aiConfig.targetSameTeam ? TestAttacks.TargetOwner : TestAttacks.Owner; // who heals does it to his own
        var copy = Scene.itemsHelper.AddSceneItem(record, null, owner);
        copy?.assignmentHelper?.PopulateForFight();
        return copy;
    }

    /// <summary>From the middle outwards, and rather to its sides, as it is seen: there nobody hides another.</summary>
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
