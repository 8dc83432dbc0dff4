using Catalogue;

namespace Game;

public sealed partial class SC_SceneLoadHelper
{
    const string Home = "DEFAULT_SCENE", EnemyScene = "ENEMY_SCENE";

    /// <summary>Data of the player's own hood from the last time it was loaded.</summary>
    public Json? UserSceneData { get; private set; }

    /// <summary>Configuration of the scene that is shown, such as its ground and weather.</summary>
    public Items.ItemConf? defenderSceneConf { get; private set; }

    /// <summary>Configuration of the scene that the attackers come from.</summary>
    public Items.ItemConf? attackerSceneConf { get; private set; }

    /// <summary>Loads the player's own hood to play in it.</summary>
    /// <param name="callback">For all methods that load a scene: called when the scene
    /// is shown, or if it can't be loaded and the previous scene remains.</param>
    public void LoadUserSceneForPlay(UserBase user, Action? callback = null) => Load("PLAY", OwnHood(user), callback);

    /// <summary>Loads the player's own hood in the layout editor.</summary>
    /// <param name="savedLayoutInfo">The saved layout to edit; null for the current layout.</param>
    public void LoadUserSceneForEditBase(SavedLayoutInfo? savedLayoutInfo, Action? callback = null) =>
        Load("EDIT_BASE", new(SceneModes.BaseEdit, User.instance, Home)
        {
            Music = "beats_edit_mode",
            MusicFade = 0.5f,
            Fetch = then => parent.savedLayoutsHelper.FetchUserSceneForEdit(savedLayoutInfo, then),
            OnShown = static () => UIController.instance?.ShowBaseEditModeOverlayWindow(),
        }, callback);

    /// <summary>Loads another player's hood for a visit. Refused during an attack.</summary>
    public void LoadUserSceneForVisit(UserBase user, Action? callback = null)
    {
        if (CheckIfAttackActive()) callback?.Invoke();
        else Load("VISIT", new(SceneModes.Visit, user, EnemyScene)
        {
            Music = "beats_visit",
            MusicFade = 0.5f,
            Fetch = then => parent.visitHelper.FetchUserSceneForVisit(user.userId, then),
            Place = () => new(parent.visitHelper.visitInfo.hourProgress),
            OnShown = static () => UIController.instance?.ShowVisitModeOverlayWindow(),
        }, callback);
    }

    /// <summary>Loads a hood as it was at the time of an attack, to replay the attack. Refused during an attack.</summary>
    /// <param name="user">Owner of the hood.</param>
    /// <param name="attackId">ID of the attack. It begins with the attacker's user ID.</param>
    public void LoadUserSceneForReplay(UserBase user, string attackId, Action? callback = null)
    {
        if (CheckIfAttackActive())
        {
            callback?.Invoke();
            return;
        }
        bool isOwnAttack = attackId.Split('_')[0] == User.instance.userId;
        Load("REPLAY", new(SceneModes.Replay, user, isOwnAttack ? EnemyScene : Home, isOwnAttack ? Home : EnemyScene)
        {
            Fetch = then => parent.replayHelper.FetchUserSceneForReplay(user, attackId, then),
            Place = () => parent.attackHelper.attackInfo.Place,
            Owner = () => parent.attackHelper.attackInfo.otherUser,
            Music = "attack_mode_bg",
            OnShown = () =>
            {
                parent.replayHelper.OnCompleteLoadUserSceneForReplay();
                UIController.ShowReplayModeOverlayWindow();
            },
        }, callback);
    }

    SceneRequest OwnHood(UserBase user) => new(SceneModes.Play, user, Home, "BOSS_1_FIGHT_SCENE_L1")
    {
        Music = "play_mode_bg",
        Fetch = then => parent.itemsHelper.FetchUserScene(user.userId, FindConf(Home), scene =>
        {
            UserSceneData = scene ?? UserSceneData;
            then(scene);
        }),
        Surround = () =>
        {
            SurroundingsMainSceneCtrl.instance!.Show();
            parent.repairStateHelper.SetRepairInfo(UserSceneData?["repair_info"], UserSceneData ?? new()); // set before units appear
        },
        OnShown = () =>
        {
            parent.itemsHelper.PopulateOffers();
            parent.repairStateHelper.OnSceneLoadComplete();
            UIController.instance?.ShowPlayModeOverlayWindow();
        },
    };

    /// <summary>Closes windows and displays that belong to the previous scene.</summary>
    public static void CloseExistingOverlayWindows()
    {
        SceneOverlayManager.instance?.CloseDisplays();
        SceneVisibility.CloseAllWindows();
    }

    /// <summary>Loads a scene behind a loading window. Does nothing if another scene is already being loaded.</summary>
    void Load(string tips, SceneRequest coming, Action? callback)
    {
        parent.eventsHelper.CancelSelection();
        UIController.instance!.ShowTransitionWindow(() => Main.instance!.Run(Load(coming, callback)), tips, coming.Guest);
    }

    /// <summary>
    /// Repeats the load until there is a scene to show. After an error,
    /// which has already been reported, the player can try again or go home.
    /// </summary>
    IEnumerator<Wait> Load(SceneRequest coming, Action? callback)
    {
        parent.App.Scene.IsCovered = true;
        for (bool isOver = false; !isOver;)
        {
            yield return Main.instance!.Run(TryLoad(coming, () => isOver = true));
            if (isOver) break;
            bool isHome = coming.Mode == SceneModes.Play;
            int? answer = null;
            yield return Wait.Until(() => parent.App.Screen.All<MessageWindowCtrl>().Count == 0); // until the error message is closed
            UIController.instance!.Confirm(
                "Oops!", isHome ? "Your hood could not be loaded." : "This place could not be loaded.",
                isHome ? ["Try Again"] : ["Go Home", "Try Again"], button => answer = button,
                closableOnExitButton: false, hideCloseButton: true);
            yield return Wait.Until(() => answer is not null);
            if (!isHome && answer == 0) coming = OwnHood(User.instance);
        }
        LoadingScreens.Close();
        parent.preloadHelper.PrepareWindowPictures();
        callback?.Invoke();
    }

    /// <summary>Requests a scene and replaces the current one. If the request fails, the current scene remains.</summary>
    /// <param name="callback">Called when there is a scene to show: the new one, or the current one if the request failed.</param>
    IEnumerator<Wait> TryLoad(SceneRequest coming, Action callback)
    {
        LoadingScreens.Show("Connecting...", 0.1f);
        Json? scene = null;
        bool isAnswered = false, wasHeld = parent.combatHelper.IsHeld;
        parent.combatHelper.IsHeld = true; // the current fight must not continue behind the loading window
        coming.Fetch(told => (scene, isAnswered) = (told, true));
        yield return Wait.Until(() => isAnswered);
        if (scene is null)
        {
            parent.combatHelper.IsHeld = wasHeld;
            parent.App.Scene.IsCovered = !_isShown;
            if (_isShown) callback();
            yield break;
        }
        parent.eventsHelper.OnUnloadScene();
        SoundController.instance.SwitchBackgroundMusic(coming.Music, coming.MusicFade);
        var user = coming.Owner?.Invoke() ?? coming.User;
        (parent.sceneMode, parent.sceneUser, parent.Place) = (coming.Mode, user, coming.Place?.Invoke() ?? PlaceInfo.Home);
        parent.App.Scene.IsHome = coming.Mode.IsHome;
        defenderSceneConf = SceneOf(user) ?? FindConf(coming.Defender);
        attackerSceneConf = coming.Attacker is null ? attackerSceneConf : FindConf(coming.Attacker);
        CloseExistingOverlayWindows();
        foreach (var wait in Replace(user.userId, scene, defenderSceneConf, () => coming.OnShown?.Invoke(), coming.Surround))
            yield return wait;
        callback();
    }

    /// <summary>Returns the scene of a boss; null for other users.</summary>
    static Items.ItemConf? SceneOf(UserBase user) => user.bossFightConf is { } fight ? Items.instance.GetLinked(fight, "lnsc") : null;

    static Items.ItemConf? FindConf(string name) => Items.instance.GetItemByName(name);

    /// <summary>A scene that is going to be loaded.</summary>
    /// <param name="Defender">Name of the scene's configuration.</param>
    /// <param name="Attacker">Name of the configuration of the attackers' scene; null to keep the current one.</param>
    sealed record SceneRequest(SceneModes Mode, UserBase User, string Defender, string? Attacker = null)
    {
        /// <summary>
        /// Requests the data of the scene from the server. Returns null after an error that has already been shown to the player.
        /// </summary>
        public required Action<Action<Json?>> Fetch { get; init; }

        /// <summary>Returns the properties of the scene. Called after <see cref="Fetch"/> has finished.</summary>
        public Func<PlaceInfo>? Place { get; init; }

        /// <summary>Returns the owner if it is only known after <see cref="Fetch"/>. Otherwise, <see cref="User"/> is the owner.</summary>
        public Func<UserBase?>? Owner { get; init; }

        /// <inheritdoc cref="TransitionWindowOptions.guest"/>
        public Func<Box, ITransitionGuest>? Guest { get; init; }

        /// <summary>Creates the surroundings after the previous scene was removed.</summary>
        public Action Surround { get; init; } = static () => SurroundingsMainSceneCtrl.instance!.Show();

        /// <summary>Name of the background music.</summary>
        public required string Music { get; init; }

        /// <summary>Seconds in which the previous music fades out.</summary>
        public float MusicFade { get; init; } = 2;

        public Action? OnShown { get; init; }
    }
}
