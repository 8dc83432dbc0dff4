using Catalogue;

namespace Game;

public sealed partial class SC_SceneLoadHelper
{
    const string Home = "DEFAULT_SCENE", Abroad = "ENEMY_SCENE";

    /// <summary>The player's own hood as it was loaded last.</summary>
    public Json? UserSceneData { get; private set; }

    /// <summary>How the hood on show is lit and what lies round it.</summary>
    public Items.ItemConf? defenderSceneConf { get; private set; }

    /// <summary>The same of the hood that attackers come from.</summary>
    public Items.ItemConf? attackerSceneConf { get; private set; }

    /// <summary>Shows a player's own hood, to play in it.</summary>
    /// <param name="callback">For all loads: once the scene is shown, or when it could not be had and the old one stays.</param>
    public void LoadUserSceneForPlay(UserBase user, Action? callback = null) => Load("PLAY", OwnHood(user), callback);

    /// <summary>Shows the player's own hood to rearrange it.</summary>
    /// <param name="savedLayoutInfo">An arrangement that he has kept; null for the hood as it stands.</param>
    public void LoadUserSceneForEditBase(SavedLayoutInfo? savedLayoutInfo, Action? callback = null) =>
        Load("EDIT_BASE", new(SceneModes.BaseEdit, User.instance, Home)
        {
            Music = "beats_edit_mode",
            Fetch = then => parent.savedLayoutsHelper.FetchUserSceneForEdit(savedLayoutInfo, then),
            OnShown = static () => UIController.instance?.ShowBaseEditModeOverlayWindow(),
        }, callback);

    /// <summary>Shows somebody else's hood, to look at it. Nobody leaves his people in the middle of a fight for that.</summary>
    public void LoadUserSceneForVisit(UserBase user, Action? callback = null)
    {
        if (CheckIfAttackActive()) callback?.Invoke();
        else Load("VISIT", new(SceneModes.Visit, user, Abroad)
        {
            Music = "beats_visit",
            Fetch = then => parent.visitHelper.FetchUserSceneForVisit(user.userId, then),
            Place = () => new(parent.visitHelper.visitInfo.hourProgress),
            OnShown = static () => UIController.instance?.ShowVisitModeOverlayWindow(),
        }, callback);
    }

    /// <summary>Shows a hood as it was when it was attacked; not in the middle of a fight.</summary>
    /// <param name="user">Whose hood it is.</param>
    /// <param name="attackId">Begins with the attacker's id.</param>
    public void LoadUserSceneForReplay(UserBase user, string attackId, Action? callback = null)
    {
        if (CheckIfAttackActive())
        {
            callback?.Invoke();
            return;
        }
        bool isOwnAttack = attackId.Split('_')[0] == User.instance.userId;
        Load("REPLAY", new(SceneModes.Replay, user, isOwnAttack ? Abroad : Home, isOwnAttack ? Home : Abroad)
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

    Coming OwnHood(UserBase user) => new(SceneModes.Play, user, Home, "BOSS_1_FIGHT_SCENE_L1")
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
            parent.repairStateHelper.SetRepairInfo(UserSceneData?["repair_info"], UserSceneData ?? new()); // before anybody comes out
        },
        OnShown = () =>
        {
            parent.itemsHelper.PopulateOffers();
            parent.repairStateHelper.OnSceneLoadComplete();
            UIController.instance?.ShowPlayModeOverlayWindow();
        },
    };

    /// <summary>Leaves the way free to the scene: what lies over the old one goes.</summary>
    public static void CloseExistingOverlayWindows()
    {
        SceneOverlayManager.instance?.CloseDisplays();
        OpenView.Clear();
    }

    /// <summary>Covers the old scene. While one is loaded already, nothing happens.</summary>
    void Load(string tips, Coming coming, Action? callback)
    {
        parent.eventsHelper.EmptyHands();
        UIController.instance!.ShowTransitionWindow(() => Main.instance!.Run(Load(coming, callback)), tips, coming.Guest);
    }

    /// <summary>Until there is a scene to play in. What breaks has been reported when the player is asked.</summary>
    IEnumerator<Wait> Load(Coming coming, Action? callback)
    {
        parent.App.Scene.IsCovered = true;
        for (bool isOver = false; !isOver;)
        {
            yield return Main.instance!.Run(Enter(coming, () => isOver = true));
            if (isOver) break;
            bool isHome = coming.Mode == SceneModes.Play;
            int? answer = null;
            yield return Wait.Until(() => parent.App.Screen.All<MessageWindowCtrl>().Count == 0); // why it was refused is read first
            UIController.instance!.Confirm(
                "Oops!", isHome ? "Your hood could not be loaded." : "This place could not be loaded.",
                isHome ? ["Try Again"] : ["Go Home", "Try Again"], button => answer = button,
                closableOnExitButton: false, hideCloseButton: true);
            yield return Wait.Until(() => answer is not null);
            if (!isHome && answer == 0) coming = OwnHood(User.instance);
        }
        LoadingScreens.Close();
        parent.preloadHelper.ForeseeWindows();
        callback?.Invoke();
    }

    /// <summary>Only when there is a scene to show, the old one is given up.</summary>
    /// <param name="callback">There is a scene: the new one or, when that was refused, the old one.</param>
    IEnumerator<Wait> Enter(Coming coming, Action callback)
    {
        LoadingScreens.Show("Connecting...", 0.1f);
        Json? scene = null;
        bool isAnswered = false, wasHeld = parent.combatHelper.IsHeld;
        parent.combatHelper.IsHeld = true; // nobody fights on behind closed doors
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
        SoundController.instance.SwitchBackgroundMusic(coming.Music, 2);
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

    /// <summary>Bosses have scenes of their own; null for everybody else.</summary>
    static Items.ItemConf? SceneOf(UserBase user) => user.bossFightConf is { } fight ? Items.instance.GetLinked(fight, "lnsc") : null;

    static Items.ItemConf? FindConf(string name) => Items.instance.GetItemByName(name);

    /// <param name="Defender">The kind of scene that is shown.</param>
    /// <param name="Attacker">The kind that attackers come from; null leaves it as it was.</param>
    sealed record Coming(SceneModes Mode, UserBase User, string Defender, string? Attacker = null)
    {
        /// <summary>Gets the scene from the server. Null when there is none; the player has been told why.</summary>
        public required Action<Action<Json?>> Fetch { get; init; }

        /// <summary>What has been told of it by then.</summary>
        public Func<PlaceInfo>? Place { get; init; }

        /// <summary>Whose scene it has turned out to be.</summary>
        public Func<UserBase?>? Owner { get; init; }

        /// <inheritdoc cref="TransitionWindowOptions.guest"/>
        public Func<Box, ITransitionGuest>? Guest { get; init; }

        /// <summary>Builds what lies round it, once the old scene has gone.</summary>
        public Action Surround { get; init; } = static () => SurroundingsMainSceneCtrl.instance!.Show();

        /// <summary>The track that is heard there.</summary>
        public required string Music { get; init; }

        public Action? OnShown { get; init; }
    }
}
