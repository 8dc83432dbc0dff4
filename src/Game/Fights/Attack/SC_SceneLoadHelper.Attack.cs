using Catalogue;

namespace Game;

/// <summary>Loads a hood for an attack, after checking everything that could prevent it.</summary>
public sealed partial class SC_SceneLoadHelper
{
    /// <summary>
    /// True if the player has agreed to attack without mercs. The search for a tournament opponent
    /// asks this question, too, so the answer also applies to the attack that follows.
    /// </summary>
    bool _goesWithoutMercs;

    /// <param name="bossFightConf">The round to fight.</param>
    /// <param name="callback">Called when the hood is visible, or if the attack was cancelled.</param>
    public void LoadBossSceneForAttack(Items.ItemConf bossFightConf, Action? callback = null) => LoadUserSceneForAttack(
        UserStore.instance.GetUser($"{UserBase.BossFight}{bossFightConf.itemIdOrg}")!,
        AttackInfo.AttackType.BossFight, _ => callback?.Invoke());

    /// <param name="callback">Receives the scene as soon as the player sees it; null if the attack was cancelled.</param>
    /// <param name="extraParams">Additional texts for the request.</param>
    public void LoadUserSceneForAttack(UserBase user, AttackInfo.AttackType attackType,
        Action<Json?>? callback = null, Json? extraParams = null)
    {
        if (user.info.isDeleted) UIController.instance!.ShowError("USER DELETED", "This user account is no longer available!");
        if (user.info.isDeleted || CheckIfAttackActive())
        {
            callback?.Invoke(null);
            return;
        }
        if (attackType == AttackInfo.AttackType.Visit && TournamentManager.instance.IsCurrentOpponent(user))
            attackType = AttackInfo.AttackType.Tournament; // the player has looked at the opponent's profile or hood first
        string[] wins = attackType == AttackInfo.AttackType.ClanFriendlyFight ? [] : [Stat.Cash, Stat.Product];
        Ask(then => CheckOpponentShield(user, attackType, then), () =>
            Ask(CheckUnitAvailabilityBeforeAttack, () =>
            {
                _goesWithoutMercs = false;
                Ask(then => ConfirmLossOfShield(user, attackType, then), () =>
                    Ask(then => User.instance.CheckConfirmStorageMax(then, wins, null), Go));
            }));

        void Ask(Action<Action<bool>> question, Action next) => question(goesOn =>
        {
            if (goesOn) next();
            else callback?.Invoke(null);
        });

        void Go() => Load(user.isBossFight ? "BOSS_FIGHT" : "ATTACK", new(SceneModes.Attack, user, EnemyScene, Home)
        {
            Guest = BossOf(user) is { } boss ? BossIntroductionCtrl.Of(BossRound.Of(boss)) : null,
            Fetch = then => parent.attackHelper.FetchUserSceneForAttack(user.userId, attackType, then, extraParams),
            Place = () => parent.attackHelper.attackInfo.Place,
            Music = "attack_mode_wait",
            OnShown = () =>
            {
                parent.attackHelper.OnCompleteLoadUserSceneForAttack();
                UIController.instance!.ShowAttackModeOverlayWindow();
            },
        }, () => callback?.Invoke(parent.sceneMode == SceneModes.Attack && parent.sceneUser == user
            ? parent.attackHelper.GetScene() : null));
    }

    /// <summary>Returns true and informs the player if a fight is still in progress.</summary>
    public bool CheckIfAttackActive()
    {
        if (TutorialManager.instance.tutorialActive || parent.sceneMode != SceneModes.Attack || !parent.attackHelper.IsAttackActive)
            return false;
        UIController.instance!.Confirm("Attack Active", "Boss, we need to finish the current attack first!", ["Alright"], null);
        return true;
    }

    /// <summary>Asks for confirmation if the player has no mercs. Bosses and the gang's few backup units rarely win alone.</summary>
    public void CheckUnitAvailabilityBeforeAttack(Action<bool> callback)
    {
        const int Train = 1, Attack = 2;
        var units = parent.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: true).Where(static unit => unit.unitCount > 0)
            .Select(static unit => Items.instance.GetItem(unit.itemId)!.sceneItemInfo.classType switch
        {
            Items.SceneItemInfoClassTypes.Merc => (IsMerc: true, IsBoss: false),
            Items.SceneItemInfoClassTypes.Boss =>
                (IsMerc: false, IsBoss: SceneController.instance!.bossInfoHelper.GetBossInfo(unit.itemId).IsReadyForAttack()),
            _ => default,
        }).ToArray();
        bool canFight = units.Any(static unit => unit.IsBoss) || parent.unitsHelper.GetClanUnits().Count > 0;
        if (TutorialManager.instance.tutorialActive || units.Any(static unit => unit.IsMerc) || canFight && _goesWithoutMercs)
        {
            callback(true);
            return;
        }
        UIController.instance!.Confirm(
            canFight ? "No Mercs Available!" : "No Units Available",
            canFight ? "You have used all your trained Mercenaries! Do you want to continue this attack?"
                : "You don't have any units available for attack.",
            canFight ? ["Cancel", "Train Mercs", "Yes, Attack"] : ["Cancel", "Train Mercs"], answer =>
            {
                _goesWithoutMercs = answer == Attack;
                callback(_goesWithoutMercs);
                if (answer == Train) ShowHelperTrainMercs();
            });
    }

    /// <summary>Refuses the attack if the opponent has a shield.</summary>
    static void CheckOpponentShield(UserBase user, AttackInfo.AttackType attackType, Action<bool> callback)
    {
        var boss = BossOf(user);
        long left = (long)((boss?.eta ?? user.info.shieldTimer) - User.instance.Now());
        bool isProtected = left > 0 && (boss is not null
            || attackType is AttackInfo.AttackType.RivalList or AttackInfo.AttackType.AttackMap or AttackInfo.AttackType.Visit);
        if (isProtected)
            UIController.instance!.Confirm(boss is null ? "Player Shield Active" : "Boss Shield Active",
                TellShield(left, boss is null ? "You cannot attack a player hood while their shield is active!"
                    : "You cannot attack the boss while the shield is active!"), ["Alright"], null);
        callback(!isProtected);
    }

    /// <summary>Asks for confirmation if the attack reduces the player's own shield.</summary>
    static void ConfirmLossOfShield(UserBase user, AttackInfo.AttackType attackType, Action<bool> callback)
    {
        const int Attack = 1;
        long left = (long)(User.instance.info.shieldTimer - User.instance.Now());
        if (left < 1 || TutorialManager.instance.tutorialActive || user.isBossFight
            || attackType is AttackInfo.AttackType.ClanFriendlyFight or AttackInfo.AttackType.Tournament)
        {
            callback(true);
            return;
        }
        string loss = Texts.Time(Items.instance.GetGameConfig("SCDFA", 0));
        UIController.instance!.Confirm("Your Shield Is Active",
            TellShield(left, $"Attacking other players will reduce your shield by <b>{loss}</b>! Do you want to continue?"),
            ["Cancel", "Yes, Attack"], answer => callback(answer == Attack));
    }

    /// <param name="left">Remaining time of the shield in seconds.</param>
    static string TellShield(long left, string text) => $"<color=#66FF00>[Time Remaining <b>{Texts.Time(left)}</b>]</color>\n{text}";

    void ShowHelperTrainMercs() => ShowTraining("pub01");

    /// <summary>Shows the building where thugs are trained, in the player's own hood.</summary>
    /// <param name="unit">The unit that the page of the building selects; null for the last one.</param>
    public void ShowHelperTrainMobs(Items.ItemConf? unit = null) => ShowTraining("am01", unit);

    void ShowTraining(string building, Items.ItemConf? unit = null)
    {
        if (parent.sceneMode != SceneModes.Play)
        {
            LoadUserSceneForPlay(User.instance, () => { if (parent.sceneMode == SceneModes.Play) ShowTraining(building, unit); });
            return;
        }
        const float Zoom = 10, ZoomSeconds = 2, FocusSeconds = 1, Rise = 0.6f;
        SceneVisibility.CloseAllWindows();
        if (parent.itemsHelper.GetSceneItemWithHighestMastery(building) is not { } house) return;
        if (unit is not null) UIController.SelectForTraining(house, unit);
        var camera = CameraController.instance!;
        camera.FollowSceneItem(null, 0);
        camera.ZoomTo(Zoom, ZoomSeconds);
        camera.FocusToTarget(house, FocusSeconds);
        parent.eventsHelper.SetSelectedItem(house);
        house.After(Rise, static () => // until the buttons of the building are visible
            TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Option("hire"), closeOnOutsideClick = true }));
    }

    /// <summary>Returns the player's progress with a boss; null for other opponents.</summary>
    static User.BossFightInfo? BossOf(UserBase user) =>
        user.bossFightConf is { } fight ? User.instance.bossFights.GetBossFightInfo(fight.itemId) : null;
}
