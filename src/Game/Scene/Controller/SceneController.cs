namespace Game;

/// <summary>
/// The scene: the player's own hood, somebody else's, a fight, a mission or a replay. It holds what everybody asks for, which
/// mode it is in and whose scene it is, and the helpers that do the work.
/// </summary>
public sealed class SceneController : Component
{
    public static SceneController? instance => Single<SceneController>.It;

    /// <summary>Units look for no new target.</summary>
    public bool isPaused { get; private set; }

    public SceneModes sceneMode { get; set; }

    /// <summary>Whose scene it is.</summary>
    public UserBase? sceneUser { get; set; }

    public SC_SceneLoadHelper sceneLoadHelper { get; } = new();
    public SC_ItemsHelper itemsHelper { get; } = new();
    public SC_IOHelper ioHelper { get; } = new();
    public SC_LiveHelper liveHelper { get; } = new();
    public SC_UnitsHelper unitsHelper { get; } = new();
    public SC_TrainingHelper trainingHelper { get; } = new();
    public SC_ResearchHelper researchHelper { get; } = new();
    public SC_WalkHelper walkHelper { get; } = new();
    public SC_DayNightHelper dayNightHelper { get; } = new();
    public SC_ParticlesHelper particlesHelper { get; } = new();
    public SC_EffectsHelper effectsHelper { get; } = new();
    public SC_EventsHelper eventsHelper { get; } = new();
    public SC_MineHelper mineHelper { get; } = new();
    public SC_UIHelper uiHelper { get; } = new();
    public SC_VisitHelper visitHelper { get; } = new();
    public SC_ReplayHelper replayHelper { get; } = new();
    public SC_SavedLayoutsHelper savedLayoutsHelper { get; } = new();
    public SC_PreloadHelper preloadHelper { get; } = new();
    public AstarNodeBuilder grid { get; } = new();
    public WallRow wallRow { get; } = new();

    /// <summary>Parent of all that stands and walks; hidden while a scene loads.</summary>
    public Node SceneItemsContainer { get; private set; } = null!;

    IReadOnlyList<SceneHelper> Helpers =>
    [
        sceneLoadHelper, itemsHelper, ioHelper, liveHelper, unitsHelper, trainingHelper, researchHelper, walkHelper, dayNightHelper, particlesHelper, effectsHelper, eventsHelper,
        mineHelper, uiHelper, visitHelper, replayHelper, savedLayoutsHelper, preloadHelper,
    ];

    /// <summary>Once, after sign-in.</summary>
    public void Init()
    {
        foreach (var helper in Helpers) helper.Init(this);
    }

    public void PauseGame() => isPaused = true;

    public void ResumeGame() => isPaused = false;

    /// <summary>For reports: what the player sees.</summary>
    public string GetCurrentScreen() => SplashScreenCtrl.instance is not null ? "Splash" : LoginWindowCtrl.instance is not null ? "Login" : sceneMode.ToString();

    protected override void OnCreate()
    {
        Single<SceneController>.It = this;
        App.Scene.IsCovered = true; // there is nothing to see before the first load
        SceneItemsContainer = Node.Add(new Node { Name = "Items" });
        Node.Attach<CameraController>();
        Node.Attach<GroundController>();
        Node.Attach<SurroundingsMainSceneCtrl>();
    }

    protected override void OnUpdate() => grid.Answer();

    protected override void OnDestroy()
    {
        foreach (var helper in Helpers) helper.OnDestroy();
    }
}
