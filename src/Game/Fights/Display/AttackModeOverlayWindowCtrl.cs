namespace Game;

public sealed class AttackModeOverlayWindowOptions : ClosableWindowOptions
{
    /// <summary>True to select the first unit at the start.</summary>
    public bool autoSelectUnits = true;
}

/// <summary>
/// The display during a raid: the opponent, the loot, the time, the damage
/// and the units. It only shows values, and leaves all rules to the fight.
/// </summary>
public sealed partial class AttackModeOverlayWindowCtrl : ClosableWindowCtrl, IModeWindow, ITakesBackKey
{
    /// <summary>Number of seconds before the start of the fight that are counted down in the middle of the screen.</summary>
    const int CountdownSeconds = 3;

    bool _isAllOrNothing;

    [Part] public ImageItemCtrl FoeFace;
    [Part] public Label FoeName, FoeGang, FoeLevel, TimeText, TimeNote, DamageText, Tip;
    [Part] public ResourceCounterCtrl Cash, Product;
    [Part] public Bar Damage;
    [Part] public Box Boosts, FoeBoosts;

    /// <summary>The stars for half of the hood, for the mansion, and for the whole hood.</summary>
    [Part] public AttackStarCtrl HalfStar, MansionStar, WholeStar;

    [Part] public Button Squads, End, Next;

    /// <summary>Only visible for developers.</summary>
    [Part] public Button Snapshot, EndAutomation;

    /// <summary>Destination of the animation for looted cash.</summary>
    public Image CashIcon => Cash.Picture;

    /// <summary>Destination of the animation for looted product.</summary>
    public Image ProductIcon => Product.Picture;

    public static AttackModeOverlayWindowCtrl? instance => Single<AttackModeOverlayWindowCtrl>.It;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.AttackMode;

    public void ShowFoe(Rival foe)
    {
        (FoeName.Text, FoeGang.Text, FoeLevel.Text) = (foe.Name.ToUpperInvariant(), foe.StrengthText, $"{foe.Level}");
        foe.ShowFace(FoeFace);
    }

    /// <summary>Shows the boosts of both sides, see <see cref="AttackInfo.AttackerBoosts"/>.</summary>
    /// <param name="foe">The boosts of the defenders.</param>
    public void ShowBoosts(IReadOnlyList<(string Icon, long Percent)> own, IReadOnlyList<(string Icon, long Percent)> foe)
    {
        AttackBoostItemCtrl.Fill(Boosts, own);
        AttackBoostItemCtrl.Fill(FoeBoosts, foe);
    }

    /// <summary>Shows the loot so far, and the total that is available.</summary>
    public void ShowLoot(long cash, long cashAvailable, long product, long productAvailable, bool animate = true)
    {
        Cash.ShowLoot(cash, cashAvailable, animate);
        Product.ShowLoot(product, productAvailable, animate);
    }

    /// <summary>Called once per second. The last seconds have a sound.</summary>
    /// <param name="isWaiting">True before the start of the fight, while the player can look around.</param>
    public void ShowTime(int seconds, bool isWaiting)
    {
        const int Few = 20;
        bool isShort = seconds <= (isWaiting ? CountdownSeconds : Few);
        string text = Texts.Clock(seconds);
        if (text != TimeText.Text && isShort && seconds > 0 && !isWaiting)
            UiSounds.Play(seconds == 1 ? "count_down_tick_last" : "count_down_tick");
        TimeText.Style = isShort ? Styles.FightTimeLow : Styles.FightTime;
        (TimeText.Text, TimeNote.Text) = (text, isWaiting ? "STARTS IN" : "TIME LEFT");
        Next.Active = isWaiting; // after the start, neither the units nor the opponent can be changed
        Squads.Active = isWaiting && User.instance.attackFormations.Indices.Count > 0;
    }

    /// <param name="isAllOrNothing">True for bosses: there are three stars for destroying the whole hood, and none for less.</param>
    public void ShowGoals(bool isAllOrNothing)
    {
        _isAllOrNothing = isAllOrNothing;
        HalfStar.Name(isAllOrNothing ? "" : "50%");
        MansionStar.Name(isAllOrNothing ? "100%" : "MANSION");
        WholeStar.Name(isAllOrNothing ? "" : "100%");
    }

    public void ShowDamage(int percent, bool isMansionDown)
    {
        const int Half = 50, All = 100;
        (Damage.Filled, DamageText.Text) = (percent / 100f, $"{percent}%");
        HalfStar.Show(percent >= (_isAllOrNothing ? All : Half));
        MansionStar.Show(_isAllOrNothing ? percent >= All : isMansionDown);
        WholeStar.Show(percent >= All);
    }

    /// <summary>Shows a short text above the cards until it is hidden.</summary>
    public void ShowTip(string text) => (Tip.Text, Tip.Active) = (text, true);

    public void HideTipInfo() => Tip.Active = false;

    /// <summary>Leaves the fight, or returns home from its result.</summary>
    public override void OnClickAndroidBack()
    {
        if (AttackResultWindowCtrl.instance is { } result) result.OnClickAndroidBack();
        else AskToEnd();
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<AttackModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
        if (SceneController.instance is { sceneMode: SceneModes.Attack })
            FollowFight(options is AttackModeOverlayWindowOptions { autoSelectUnits: true });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Cash.HideMoreButton();
        Product.HideMoreButton();
        ShowGoals(isAllOrNothing: false);
    }

    /// <summary>Leaves the fight at once, because the display of the next fight may open before this one has faded out.</summary>
    protected override void OnClosing() => LeaveFight();
}
