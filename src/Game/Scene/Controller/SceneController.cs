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
        sceneLoadHelper = Take(new SC_SceneLoadHelper());
        itemsHelper = Take(new SC_ItemsHelper());
        ioHelper = Take(new SC_IOHelper());
        liveHelper = Take(new SC_LiveHelper());
        unitsHelper = Take(new SC_UnitsHelper());
        trainingHelper = Take(new SC_TrainingHelper());
        walkHelper = Take(new SC_WalkHelper());
        dayNightHelper = Take(new SC_DayNightHelper());
        particlesHelper = Take(new SC_ParticlesHelper());
        effectsHelper = Take(new SC_EffectsHelper());
        eventsHelper = Take(new SC_EventsHelper());
        researchHelper = Take(new SC_ResearchHelper()); // after eventsHelper, which updates the data of the workshop
        bossInfoHelper = Take(new SC_BossInfoHelper());
        combatHelper = Take(new SC_CombatHelper());
        attackHelper = Take(new SC_AttackHelper());
        mineHelper = Take(new SC_MineHelper());
        wallHelper = Take(new SC_WallHelper());
        uiHelper = Take(new SC_UIHelper());
        visitHelper = Take(new SC_VisitHelper());
        replayHelper = Take(new SC_ReplayHelper());
        repairStateHelper = Take(new SC_RepairStateHelper());
        missionHelper = Take(new SC_MissionHelper());
        playBackHelper = Take(new SC_PlayBackHelper());
        savedLayoutsHelper = Take(new SC_SavedLayoutsHelper());
        preloadHelper = Take(new SC_PreloadHelper());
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
        else grid.Answer();
        walkHelper.Step();
    }

    protected override void OnDestroy()
    {
        foreach (var helper in _helpers) helper.OnDestroy();
    }

    T Take<T>(T helper) where T : SceneHelper
    {
        _helpers.Add(helper);
        return helper;
    }
}
