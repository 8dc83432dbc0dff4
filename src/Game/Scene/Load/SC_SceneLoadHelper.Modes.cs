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
    public void LoadUserSceneForPlay(UserBase user, Action? callback = null) => Load("PLAY", () =>
    {
        Coming coming = new(SceneModes.Play, user, FindConf(Home), FindConf("BOSS_1_FIGHT_SCENE_L1"));
        parent.itemsHelper.FetchUserScene(user.userId, coming.Defender, scene =>
        {
            UserSceneData = scene ?? UserSceneData;
            Enter(coming, scene, callback, static () =>
            {
                SoundController.instance.SwitchBackgroundMusic("play_mode_bg", 2, loop: false);
                UIController.instance?.ShowPlayModeOverlayWindow();
            });
        });
    });

    /// <summary>Shows the player's own hood to rearrange it.</summary>
    /// <param name="savedLayoutInfo">An arrangement that he has kept; null for the hood as it stands.</param>
    public void LoadUserSceneForEditBase(SavedLayoutInfo? savedLayoutInfo, Action? callback = null) => Load("EDIT_BASE", () =>
        parent.savedLayoutsHelper.FetchUserSceneForEdit(savedLayoutInfo, scene => Enter(new(SceneModes.BaseEdit, User.instance, FindConf(Home)), scene, callback)));

    /// <summary>Shows somebody else's hood, to look at it.</summary>
    public void LoadUserSceneForVisit(UserBase user, Action? callback = null) => Load("VISIT", () =>
        parent.visitHelper.FetchUserSceneForVisit(user.userId, scene => Enter(new(SceneModes.Visit, user, FindConf(Abroad)), scene, callback)));

    /// <summary>Shows a hood as it was when it was attacked.</summary>
    /// <param name="user">Whose hood it is.</param>
    /// <param name="attackId">Begins with the attacker's id.</param>
    public void LoadUserSceneForReplay(UserBase user, string attackId, Action? callback = null) => Load("REPLAY", () =>
        parent.replayHelper.FetchUserSceneForReplay(attackId, scene =>
        {
            bool isOwnAttack = attackId.Split('_')[0] == User.instance.userId;
            var (defender, attacker) = isOwnAttack ? (Abroad, Home) : (Home, Abroad);
            if (scene is not null) SoundController.instance.SwitchBackgroundMusic("attack_mode_bg", 2, loop: true);
            Enter(new(SceneModes.Replay, user, FindConf(defender), FindConf(attacker)), scene, callback);
        }));

    /// <summary>Leaves the way free to the scene: what lies over the old one goes.</summary>
    public static void CloseExistingOverlayWindows()
    {
        PlayModeOverlayWindowCtrl.instance?.Close();
        MetroOverlayManager.instance?.CloseActiveWindow();
        SceneTopOverlayManager.instance?.CloseAllActiveWindows();
        WindowOverlayManager.instance?.CloseAllActiveWindows();
    }

    /// <summary>Covers the old scene. While one is loaded already, nothing happens.</summary>
    void Load(string tips, Action fetch) => UIController.instance!.ShowTransitionWindow(() =>
    {
        parent.App.Scene.IsCovered = true;
        LoadingScreens.Show("Connecting...", 0.1f);
        SurroundingsMainSceneCtrl.instance!.Show(); // while the server looks for the hood
        fetch();
    }, tips);

    /// <summary>Only now that there is a scene to show, the old one is given up.</summary>
    void Enter(Coming coming, Json? scene, Action? callback, Action? onShown = null)
    {
        if (scene is null)
        {
            parent.App.Scene.IsCovered = false;
            Finish();
            return;
        }
        (parent.sceneMode, parent.sceneUser, defenderSceneConf) = (coming.Mode, coming.User, coming.Defender);
        attackerSceneConf = coming.Attacker ?? attackerSceneConf;
        CloseExistingOverlayWindows();
        LoadScene(coming.User.userId, scene, () =>
        {
            onShown?.Invoke();
            Finish();
        }, coming.Defender);

        void Finish()
        {
            LoadingScreens.Close();
            callback?.Invoke();
        }
    }

    static Items.ItemConf? FindConf(string name) => Items.instance.GetItemByName(name);

    readonly record struct Coming(SceneModes Mode, UserBase User, Items.ItemConf? Defender, Items.ItemConf? Attacker = null);
}
