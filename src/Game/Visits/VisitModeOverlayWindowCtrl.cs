/*
 * Shows the owner, loot, shield and available units during a visit, and starts the attack.
 * SetOptions wires the buttons and, if the scene is in visit mode, subscribes to unit, boss and
 * timer events and then fills the display from the scene's VisitInfo. Show keeps the owner in
 * _other, which ShowShield reads again at each timer tick. ShowRelation and
 * OnClickStartAttackButton both read the same VisitInfo, so the button's text and the type of the
 * attack follow the same relations.
 */
namespace Game;

/// <summary>The display during a visit to another player's hood: its owner, the possible loot, and a button to raid it.</summary>
public sealed class VisitModeOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow, ITakesBackKey
{
    [Part] public Label PlayerNameOther, PlayerLevelOther, ShieldLabelOther, CashCountOther, ProductCountOther, VisitModeInfo;
    [Part] public ProfileButtonCtrl ProfileButtonOther;
    [Part] public Box Loot, UnitsList;
    [Part] public Scroll View;
    [Part] public TileCtrl StartAttack, NextOpponent, BackToDova;

    /// <summary>
    /// Null until Show has run; ShowShield then counts the shield timer as 0.
    /// </summary>
    UserBase? _other;

    public static VisitModeOverlayWindowCtrl? instance => Single<VisitModeOverlayWindowCtrl>.It;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.VisitMode;

    static VisitInfo Visit => SceneController.instance!.visitHelper.visitInfo;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<VisitModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
        StartAttack.Node.Click += OnClickStartAttackButton;
        NextOpponent.Node.Click += static () => UIController.instance!.ShowAttackMapWindow();
        BackToDova.Node.Click += OnClickAndroidBack;
        // Outside visit mode there is no data to read, so the window stays unfilled until a caller
        // uses Show itself.
        if (SceneController.instance is not { sceneMode: SceneModes.Visit } scene) return;
        scene.uiHelper.SetPlates(Node);
        scene.unitsHelper.OnCampUnitsUpdate += OnCampUnitsUpdate;
        scene.bossInfoHelper.OnBossHealthUpdate += OnBossHealthUpdate;
        Main.instance!.OnTimerTick += ShowShield;
        if (Visit.otherUser is { } other) Show(other, Visit);
        ShowUnits();
    }

    public void Show(UserBase other, VisitInfo visit)
    {
        _other = other;
        (PlayerNameOther.Text, PlayerLevelOther.Text) = (Texts.EscapeMarkup(other.info.name), $"{other.stats.level}");
        ProfileButtonOther.ShowLevel = false; // PlayerLevelOther shows it
        ProfileButtonOther.SetUser(other);
        if (ProfileButtonOther.CountryFlag is { } flag) flag.Active = false; // there is no space for it
        (CashCountOther.Text, ProductCountOther.Text) = (visit.GetLootableCash(), visit.GetLootableProduct());
        Loot.Active = !visit.isClanMember; // there is no loot in friendly fights
        ShowRelation(other, visit);
        ShowShield();
    }

    /// <summary>Returns to the player's own hood.</summary>
    public override void OnClickAndroidBack() => SceneController.instance!.sceneLoadHelper.LoadUserSceneForPlay(User.instance);

    void ShowRelation(UserBase other, VisitInfo visit)
    {
        // A mob member with 2 paybacks due gives two lines, the second being "2 PAYBACKS DUE".
        // Without a line the label is hidden.
        List<string> lines = [];
        string name = Texts.EscapeMarkup(other.info.name);
        long due = visit.rivalListHitCountRemaining;
        if (visit.isMobMember) lines.Add($"<b>{name}</b> is your <b>Mob Member</b>");
        if (due > 0) lines.Add($"<b>{due}</b> PAYBACK{(due > 1 ? "S" : "")} DUE");
        if (visit.isClanMember) lines.Add($"<b>{name}</b> is your <b>Gang Member</b>");
        // Gang membership goes before a due payback, as it does in the choice of the attack type.
        StartAttack.Text = visit.isClanMember ? "FRIENDLY FIGHT" : due > 0 ? "RETALIATE" : "ATTACK";
        (VisitModeInfo.Text, VisitModeInfo.Active) = (string.Join('\n', lines), lines.Count > 0);
    }

    void ShowShield()
    {
        // The cast drops fractions, so less than one whole second left already reads as NONE.
        long left = (long)((_other?.info.shieldTimer ?? 0) - User.instance.Now());
        ShieldLabelOther.Text = left > 0 ? $"Shield <color=#E0FFA8>{Texts.Time(left)}</color>" : "Shield NONE";
    }

    void ShowUnits() =>
        AttackLogUnitItemCtrl.Fill(UnitsList, SceneController.instance!.unitsHelper.GetAllAvailableAttackUnits(ignoreClanBuilding: true));

    void OnCampUnitsUpdate(string campId) => ShowUnits();

    void OnBossHealthUpdate(SC_BossInfoHelper.BossInfo boss) => ShowUnits();

    void OnClickStartAttackButton()
    {
        if (Visit is not { otherUser: { } other } visit) return;
        if (visit.isMobMember && !visit.isClanMember)
        {
            // Mob members can't be attacked, so the player is first asked about the removal. Once
            // it is confirmed, the flag is cleared and the click is repeated; the second pass
            // skips this branch and loads the attack.
            SceneController.instance!.ioHelper.ShowCannotAttackMobMember(other.userId, isRemoved =>
            {
                // The window may have closed while the answer was pending.
                if (!isRemoved || IsGone) return;
                visit.isMobMember = false;
                ShowRelation(other, visit);
                OnClickStartAttackButton();
            });
            return;
        }
        // The first match wins. With 2 paybacks left, a shield that is still running gives
        // AttackBack and an expired one RivalList; with 0 left, the shield isn't looked at and the
        // type is Visit.
        var type = visit.isClanMember ? AttackInfo.AttackType.ClanFriendlyFight
            : visit.rivalListHitCountRemaining == 0 ? AttackInfo.AttackType.Visit
            : other.info.shieldTimer > User.instance.Now() ? AttackInfo.AttackType.AttackBack // revenge is possible despite the shield
            : AttackInfo.AttackType.RivalList;
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForAttack(other, type);
    }
}
