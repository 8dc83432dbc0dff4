namespace Game;

public sealed class AttackModeOverlayWindowOptions : ClosableWindowOptions
{
    /// <summary>The first of the crew is ready to be dropped from the start.</summary>
    public bool autoSelectUnits = true;
}

/// <summary>
/// What lies over a raid: whom it is against, what has been taken, how long it lasts, how much has fallen, and the crew.
/// It only shows; the fight tells it.
/// </summary>
public sealed partial class AttackModeOverlayWindowCtrl : ClosableWindowCtrl, IDisplay, ITakesBackKey
{
    /// <summary>Seconds before the fight that are counted for all to see.</summary>
    const int LastCall = 3;

    bool _isAllOrNothing;

    [Part] public ImageItemCtrl FoeFace;
    [Part] public Label FoeName, FoeGang, FoeLevel, TimeText, TimeNote, DamageText, Tip;
    [Part] public ResourceCounterCtrl Cash, Product;
    [Part] public Bar Damage;
    [Part] public Box Boosts, FoeBoosts;

    /// <summary>For half of the hood, for the mansion, and for all of it.</summary>
    [Part] public AttackStarCtrl HalfStar, MansionStar, WholeStar;

    [Part] public Button Squads, End, Next;

    /// <summary>For developers alone.</summary>
    [Part] public Button Snapshot, EndAutomation;

    /// <summary>What is looted flies here.</summary>
    public Image CashIcon => Cash.Picture;

    /// <inheritdoc cref="CashIcon"/>
    public Image ProductIcon => Product.Picture;

    public static AttackModeOverlayWindowCtrl? instance => Single<AttackModeOverlayWindowCtrl>.It;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.AttackMode;

    public void ShowFoe(Rival foe)
    {
        (FoeName.Text, FoeGang.Text, FoeLevel.Text) = (foe.Name.ToUpperInvariant(), foe.Home, $"{foe.Level}");
        FoeFace.SetUrl(foe.Face);
    }

    /// <inheritdoc cref="AttackInfo.AttackerBoosts" path="/summary"/>
    /// <param name="foe">Those of who is at home.</param>
    public void ShowBoosts(IReadOnlyList<(string Icon, long Percent)> own, IReadOnlyList<(string Icon, long Percent)> foe)
    {
        AttackBoostItemCtrl.Fill(Boosts, own);
        AttackBoostItemCtrl.Fill(FoeBoosts, foe);
    }

    /// <summary>What has been taken so far, of all that can be had.</summary>
    public void ShowLoot(long cash, long cashAvailable, long product, long productAvailable, bool animate = true)
    {
        Cash.ShowTaken(cash, cashAvailable, animate);
        Product.ShowTaken(product, productAvailable, animate);
    }

    /// <summary>Once a second. The last seconds are heard.</summary>
    /// <param name="isWaiting">The fight has not begun: these are the seconds to look round in.</param>
    public void ShowTime(int seconds, bool isWaiting)
    {
        const int Few = 20;
        bool isShort = seconds <= (isWaiting ? LastCall : Few);
        string text = $"{seconds / 60}:{seconds % 60:00}";
        if (text != TimeText.Text && isShort && seconds > 0 && !isWaiting)
            UiSounds.Play(seconds == 1 ? "count_down_tick_last" : "count_down_tick");
        TimeText.Style = isShort ? Styles.FightTimeLow : Styles.FightTime;
        (TimeText.Text, TimeNote.Text) = (text, isWaiting ? "STARTS IN" : "TIME LEFT");
        Next.Active = isWaiting; // once it has begun, there is no other crew and no other hood
        Squads.Active = isWaiting && User.instance.attackFormations.Indices.Count > 0;
    }

    /// <param name="isAllOrNothing">A boss is beaten when nothing is left of his hood, and gives all three stars then.</param>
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

    /// <summary>A few words over the crew, until they are hidden again.</summary>
    public void ShowTip(string text) => (Tip.Text, Tip.Active) = (text, true);

    public void HideTipInfo() => Tip.Active = false;

    /// <summary>Out of the fight, and from its result home.</summary>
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
        Cash.ShowAlone();
        Product.ShowAlone();
        ShowGoals(isAllOrNothing: false);
    }

    protected override void OnDestroy()
    {
        LeaveFight();
        base.OnDestroy();
    }
}
