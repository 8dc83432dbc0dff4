namespace Game;

/// <summary>
/// The current scene: the player's own hood, another player's hood, a fight, a mission or a
/// replay. Contains the mode and the owner of the scene, and the helpers that do the work.
/// </summary>
public sealed class SceneController : Component
{
    readonly List<SceneHelper> _helpers = [];

    public static SceneController? instance => Single<SceneController>.It;

    public SceneModes sceneMode { get; set; }

    /// <summary>Owner of the scene.</summary>
    public UserBase? sceneUser { get; set; }

    public PlaceInfo Place { get; internal set; } = PlaceInfo.Home;

    public SC_SceneLoadHelper sceneLoadHelper { get; }
    public SC_ItemsHelper itemsHelper { get; }
    public SC_IOHelper ioHelper { get; }
    public SC_LiveHelper liveHelper { get; }
    public SC_UnitsHelper unitsHelper { get; }
    public SC_TrainingHelper trainingHelper { get; }
    public SC_ResearchHelper researchHelper { get; }
    public SC_BossInfoHelper bossInfoHelper { get; }
    public SC_WalkHelper walkHelper { get; }
    public SC_DayNightHelper dayNightHelper { get; }
    public SC_ParticlesHelper particlesHelper { get; }
    public SC_EffectsHelper effectsHelper { get; }
    public SC_EventsHelper eventsHelper { get; }
    public SC_CombatHelper combatHelper { get; }
    public SC_AttackHelper attackHelper { get; }
    public SC_MineHelper mineHelper { get; }
    public SC_WallHelper wallHelper { get; }
    public SC_UIHelper uiHelper { get; }
    public SC_VisitHelper visitHelper { get; }
    public SC_ReplayHelper replayHelper { get; }
    public SC_RepairStateHelper repairStateHelper { get; }
    public SC_MissionHelper missionHelper { get; }
    public SC_PlayBackHelper playBackHelper { get; }
    public SC_SavedLayoutsHelper savedLayoutsHelper { get; }
    public SC_PreloadHelper preloadHelper { get; }
    public AstarNodeBuilder grid { get; } = new();

    /// <summary>Parent node of all items. Hidden while a scene is loading.</summary>
    public Node SceneItemsContainer { get; private set; } = null!;

    /// <summary>Creates the helpers. <see cref="Init"/> and event handlers run in this order.</summary>
    public SceneController()
    {
        sceneLoadHelper = AddHelper(new SC_SceneLoadHelper());
        itemsHelper = AddHelper(new SC_ItemsHelper());
        ioHelper = AddHelper(new SC_IOHelper());
        liveHelper = AddHelper(new SC_LiveHelper());
        trainingHelper = AddHelper(new SC_TrainingHelper()); // before unitsHelper, whose handlers also read the queues
        unitsHelper = AddHelper(new SC_UnitsHelper());
        walkHelper = AddHelper(new SC_WalkHelper());
        dayNightHelper = AddHelper(new SC_DayNightHelper());
        particlesHelper = AddHelper(new SC_ParticlesHelper());
        effectsHelper = AddHelper(new SC_EffectsHelper());
        eventsHelper = AddHelper(new SC_EventsHelper());
        researchHelper = AddHelper(new SC_ResearchHelper()); // after eventsHelper, which updates the data of the workshop
        bossInfoHelper = AddHelper(new SC_BossInfoHelper());
        combatHelper = AddHelper(new SC_CombatHelper());
        attackHelper = AddHelper(new SC_AttackHelper());
        mineHelper = AddHelper(new SC_MineHelper());
        wallHelper = AddHelper(new SC_WallHelper());
        uiHelper = AddHelper(new SC_UIHelper());
        visitHelper = AddHelper(new SC_VisitHelper());
        replayHelper = AddHelper(new SC_ReplayHelper());
        repairStateHelper = AddHelper(new SC_RepairStateHelper());
        missionHelper = AddHelper(new SC_MissionHelper());
        playBackHelper = AddHelper(new SC_PlayBackHelper());
        savedLayoutsHelper = AddHelper(new SC_SavedLayoutsHelper());
        preloadHelper = AddHelper(new SC_PreloadHelper());
    }

    /// <summary>Initialises all helpers. Called once after login.</summary>
    public void Init()
    {
        foreach (var helper in _helpers) helper.Init(this);
    }

    /// <summary>Pauses the current fight.</summary>
    public void PauseGame() => combatHelper.IsHeld = true;

    public void ResumeGame() => combatHelper.IsHeld = false;

    /// <summary>Returns the name of the visible screen for error reports.</summary>
    public string GetCurrentScreen() =>
        SplashScreenCtrl.instance is not null ? "Splash" : LoginWindowCtrl.instance is not null ? "Login"
            : TutorialWindowCtrl.instance is not null ? "Tutorial" : sceneMode.ToString();

    protected override void OnCreate()
    {
        Single<SceneController>.It = this;
        App.Scene.IsCovered = true; // nothing is visible before the first scene is loaded
        SceneItemsContainer = Node.Add(new Node { Name = "Items" });
        Node.Attach<CameraController>();
        Node.Attach<GroundController>();
        Node.Attach<SurroundingsMainSceneCtrl>();
    }

    protected override void OnUpdate()
    {
        if (combatHelper.IsOn) combatHelper.Step();
        else grid.ProcessRequests();
        walkHelper.Step();
        if (combatHelper.IsOn) uiHelper.HideCoveredNumbers();
    }

    protected override void OnDestroy()
    {
        foreach (var helper in _helpers) helper.OnDestroy();
    }

    T AddHelper<T>(T helper) where T : SceneHelper
    {
        _helpers.Add(helper);
        return helper;
    }
}
