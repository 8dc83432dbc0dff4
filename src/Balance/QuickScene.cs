namespace Balance;

/// <summary>Simulates a hood without server, window, sound and effects, as fast as the processor allows.</summary>
public abstract class QuickScene : IDisposable
{
    protected const string Raider = "1", Defender = "2";

    static readonly Sound Silence = new("", 0, static () => new(1, []));

    readonly WorldClock _clock = new(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));

    /// <param name="hood">Items in the hood by their ids, in the form that the server sends to attackers.</param>
    /// <param name="frame">Duration of a frame in seconds.</param>
    /// <param name="prepare">Called before the items are added.</param>
    protected QuickScene(Items items, Json hood, SceneModes mode, float frame, Action<SceneController>? prepare = null)
    {
        Frame = frame;
        App = new(new Vector2(1280, 720), world: _clock);
        App.Failed += (where, error) => Failures.Add($"{where}: {error}");
        App.Sounds.Library = static _ => Silence;
        App.Root.Attach(new Main());
        OverlayLayers.Create(App);
        Items.instance = items;
        foreach (string setting in (string[])["stbgs", "stscs", "stuis", "fxs"]) LocalStore.instance.SetLocalSetting(setting, "0");
        User.instance.settings.LoadLocalSettings();
        User.instance.InitData(new() { ["uid"] = Raider });
        Scene = App.Root.Attach(new SceneController());
        Scene.Init();
        (Scene.sceneMode, Scene.sceneUser) = (mode, UserStore.instance.GetOrAddUser(Defender));
        prepare?.Invoke(Scene);
        foreach (var _ in Scene.itemsHelper.LoadUserScene(Defender, new() { [HoodField.Things] = hood })) Step();
    }

    /// <summary>Duration of a frame in seconds. Change it between frames to simulate a real computer.</summary>
    public float Frame { get; set; }

    /// <summary>Errors that occurred in the game.</summary>
    public List<string> Failures { get; } = [];

    public SC_AttackHelper Attack => Scene.attackHelper;
    public AttackInfo Info => Attack.attackInfo;
    public int Damage => FightScore.GetDamage(Info.hpDestroyed, Info.hpAvailable);
    public int Stars => FightScore.GetStars(Damage, Info.townCenterDestroyed);

    public SceneItemBaseCtrl? this[string instance] => Scene.itemsHelper.GetSceneItem(instance);

    public IEnumerable<SceneItemBaseCtrl> Everybody => Scene.itemsHelper.GetSceneItems();

    protected App App { get; }
    protected SceneController Scene { get; }

    public void Play(double seconds)
    {
        for (double end = App.Clock.Time + seconds - 0.001; App.Clock.Time < end && !Attack.IsOver;) Step();
    }

    /// <summary>Runs until the fight is decided or the time is up.</summary>
    public void PlayToEnd() => Play(Items.instance.maxFightSeconds + 10);

    public void Dispose()
    {
        App.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual void Step()
    {
        _clock.Advance(TimeSpan.FromSeconds(Frame));
        App.Step(Frame);
    }
}
