using Catalogue;

namespace Game;

/// <summary>
/// What stands on the workbench: copies of the chosen items in rows, and what they do. It outlives its window, which goes and comes
/// back when another ground is laid.
/// </summary>
public sealed class Workbench
{
    /// <summary>Cells of the first and the last in a row.</summary>
    const int First = -10, Last = 10;

    readonly List<SceneItemBaseCtrl> _copies = [];
    readonly TestAttacks _attacks;
    RangeRingCtrl? _ring;

    public Workbench() => _attacks = new(Scene);

    public static SceneController Scene => SceneController.instance!;

    public IReadOnlyList<SceneItemBaseCtrl> Copies => _copies;

    /// <summary>What was placed last, to be placed again.</summary>
    public List<int> Chosen { get; } = [];

    /// <summary>Counts from 0. What has fewer levels has its last one.</summary>
    public int Level { get; set; }

    /// <summary>Of each item.</summary>
    public int Count { get; set; } = 1;

    /// <summary>Cells from one to the next, beyond what they take.</summary>
    public int Gap { get; set; }

    /// <summary>Number of the ground among <see cref="Grounds"/>.</summary>
    public int Ground { get; set; }

    public bool HasTarget { get; private set; }

    /// <summary>What all of them do.</summary>
    public SceneItemState Does { get; private set; }

    public static IReadOnlyList<Items.ItemConf> Grounds => [.. ((string[])["SCENES", "BOSS_FIGHT_SCENES", "MISSION_SCENES"])
        .SelectMany(static group => Items.instance.GetGroup(group)?.AllItems() ?? [])
        .Distinct().Where(static scene => Items.instance.GetLinked(scene, "sbg") is not null)];

    /// <summary>The ground is laid, and nothing stands on it.</summary>
    internal void Begin()
    {
        _copies.Clear();
        (HasTarget, _ring) = (false, null);
        Scene.combatHelper.Begin("workbench", _attacks);
    }

    /// <returns>How many there are now.</returns>
    public int Place()
    {
        Clear();
        var items = Chosen.Distinct().Select(id => Items.instance.GetItem(id))
            .OfType<Items.ItemConf>().Where(static item => item.IsSceneItem).ToList();
        if (items.Count == 0) return 0;
        int step = (int)items.Max(static item => MathF.Max(item.sceneItemInfo.isoSize.X, item.sceneItemInfo.isoSize.Z)) + Gap,
            place = 0, row = (Last - First) / step + 1;
        foreach (var item in items)
        {
            for (int i = 0; i < Count; i++)
            {
                Vector3 at;
                do at = new(First + place / row * step, 0, First + place % row * step);
                while (place++ >= 0 && IsTargets(at, step));
                if (Add(item, at) is not { } copy) return _copies.Count; // there is no ground left
                _copies.Add(copy);
            }
        }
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
        }
    }

    public void SetTarget(bool isShown)
    {
        _attacks.ShowTarget(HasTarget = isShown);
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

    /// <summary>All of them, and the target, in the part of the screen that the window leaves free.</summary>
    void Look()
    {
        const float Aside = 0.57f, Nearest = 7, Farthest = 16, Seconds = 0.6f; // of half the height of the view
        Vector3 from = Vector3.Min(_copies[0].GetPosition(), TestAttacks.TargetPlace), to = from;
        foreach (var copy in _copies)
            (from, to) = (Vector3.Min(from, copy.GetPosition()), Vector3.Max(to, copy.GetPosition() + copy.GetSize()));
        float zoom = Math.Clamp((to - from).Length() * 0.6f, Nearest, Farthest);
        var aside = Iso.OnGround(new(-Aside * zoom, 0));
        CameraController.instance!.ZoomTo(zoom, Seconds);
        CameraController.instance.FocusToPosition((from + to) / 2 + new Vector3(aside.X, 0, aside.Y), Seconds);
    }

    SceneItemBaseCtrl? Add(Items.ItemConf item, Vector3 at)
    {
        var conf = item.AtLevel(Level);
        Json record = new() { ["i"] = $"{item.itemId}", ["x"] = at.X, ["z"] = at.Z, ["ml"] = conf.masteryLevel };
        if (conf.sceneItemInfo.unitListStandHeight is { Count: > 0 } places) // a gun needs somebody, and a tower is nothing without
        {
            var (unit, room) = places.MaxBy(static place => Items.instance.GetItem(place.Key)?.aiConfig.range);
            record["as"] = new Json { [$"{unit}"] = conf.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Turret ? 1 : room };
        }
        string owner = conf.aiConfig.targetSameTeam ? TestAttacks.TargetOwner : TestAttacks.Owner; // who heals does it to his own
        var copy = Scene.itemsHelper.AddSceneItem(record, null, owner);
        copy?.assignmentHelper?.PopulateForFight();
        return copy;
    }

    static bool IsTargets(Vector3 at, int size)
    {
        var target = TestAttacks.TargetPlace;
        float side = TestAttacks.TargetConf?.sceneItemInfo.isoSize.X ?? 0;
        return at.X < target.X + side && at.X + size > target.X && at.Z < target.Z + side && at.Z + size > target.Z;
    }
}
