namespace Balance;

/// <summary>A fight as the game plays it, but without server, window, sound and effects: as fast as the processor allows.</summary>
public sealed class QuickFight : IDisposable
{
    const string Raider = "1", Defender = "2";

    static readonly Sound Silence = new("", 0, static () => new(1, []));

    readonly WorldClock _clock = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
    readonly App _app;
    readonly SceneController _scene;

    /// <param name="hood">What stands there, by its instance, as the server tells it to attackers.</param>
    /// <param name="army">How many of each, by the id of their level.</param>
    /// <param name="frame">Seconds.</param>
    public QuickFight(Items items, Json hood, IReadOnlyDictionary<int, int> army, float frame = (float)SC_CombatHelper.Beat)
    {
        Frame = frame;
        _app = new(new Vector2(1280, 720), world: _clock);
        _app.Failed += (where, error) => Failures.Add($"{where}: {error}");
        _app.Sounds.Library = static _ => Silence;
        _app.Root.Attach(new Main());
        OverlayLayers.Create(_app);
        Items.instance = items;
        foreach (string setting in (string[])["stbgs", "stscs", "stuis", "fxs"]) LocalStore.instance.SetLocalSetting(setting, "0");
        User.instance.settings.LoadLocalSettings();
        User.instance.InitData(new() { ["uid"] = Raider });
        _scene = _app.Root.Attach(new SceneController());
        _scene.Init();
        (_scene.sceneMode, _scene.sceneUser) = (SceneModes.Attack, UserStore.instance.GetOrAddUser(Defender));
        foreach (var _ in _scene.itemsHelper.LoadUserScene(Defender, new() { ["data"] = hood })) Step();
        Begin(army);
    }

    /// <summary>Seconds. On a real computer hardly two are alike.</summary>
    public float Frame { get; set; }

    /// <summary>What has failed in the game meanwhile.</summary>
    public List<string> Failures { get; } = [];

    /// <summary>Since the first one was dropped.</summary>
    public double Seconds => Attack.IsAttackActive ? _scene.combatHelper.Now - Info.begunAt : 0;

    public SC_AttackHelper Attack => _scene.attackHelper;
    public AttackInfo Info => Attack.attackInfo;
    public int Damage => Spoils.GetDamage(Info.hpDestroyed, Info.hpAvailable);
    public int Stars => Spoils.GetStars(Damage, Info.townCenterDestroyed);

    /// <summary>Part of those dropped who still stand when it ends, by their health.</summary>
    public double Left { get; private set; }

    public SceneItemBaseCtrl? this[string instance] => _scene.itemsHelper.GetSceneItem(instance);

    public IEnumerable<SceneItemBaseCtrl> Everybody => _scene.itemsHelper.GetSceneItems();

    /// <param name="unit">The id of its level.</param>
    /// <returns>The last of them; null when there are no more.</returns>
    public SceneItemBaseCtrl? Drop(int unit, int x, int z, int count = 1)
    {
        SceneItemBaseCtrl? last = null;
        Attack.SetSelectedUnitConf(Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit));
        for (int i = 0; i < count && Attack.GetUnitCount(unit, isClan: false) > 0; i++) last = Attack.DropUnitToScene(new(x, 0, z));
        return last;
    }

    public bool CanDrop(int x, int z) => !Attack.IsDropPositionRestricted(new(x, 0, z));

    public void Play(double seconds)
    {
        for (double end = _app.Clock.Time + seconds - 0.001; _app.Clock.Time < end && !Attack.IsOver;) Step();
    }

    /// <summary>Until somebody has won, or time is up.</summary>
    public void PlayToEnd() => Play(Items.instance.longestFight + 5);

    public void Dispose() => _app.Dispose();

    void Begin(IReadOnlyDictionary<int, int> army)
    {
        Json units = Json.NewObject();
        foreach (var (unit, count) in army) units[$"{unit}"] = count;
        long health = Everybody.Sum(static item => Spoils.GetHealth(item.itemConf!));
        Attack.ResetValues();
        Attack.UpdateData(new()
        {
            ["_lattack"] = new Json // without an id: nobody judges it
            {
                ["info"] = new Json { ["u"] = Raider, ["ou"] = Defender, ["s"] = AttackStatus.Waiting, ["al"] = new Json { ["c"] = 0, ["p"] = 0, ["hp"] = health } },
                ["units"] = units,
            },
        });
        Attack.OnCompleteLoadUserSceneForAttack();
    }

    void Step()
    {
        if (!Attack.IsOver && !Info.forcedEndAttackCalled && Attack.GetDroppedUnits() is { Count: > 0 } army)
            Left = army.Sum(static unit => unit.isDestroyed ? 0.0 : unit.aiHelper.GetMaxHP() - unit.stats!.damage) / army.Sum(static unit => unit.aiHelper.GetMaxHP());
        _clock.Advance(TimeSpan.FromSeconds(Frame));
        _app.Step(Frame);
    }
}
