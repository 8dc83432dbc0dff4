namespace Game;

public sealed class AttackResultWindowOptions : ClosableWindowOptions
{
    public required FightResult Result { get; init; }

    /// <inheritdoc cref="UIController.ShowResult" path="/param[@name='next']"/>
    public (string Text, Action Do)? Next { get; init; }
}

/// <summary>Shows the result of a raid and the loot. A click skips all animations.</summary>
public sealed class AttackResultWindowCtrl : ClosableWindowCtrl, IResultWindow
{
    /// <summary>Seconds until the first star appears, between two stars, and for counting up the numbers.</summary>
    const float FirstStar = 0.4f, NextStar = 0.35f, Counting = 1.2f;

    readonly List<AttackStarCtrl> _stars = [];
    FightResult? _result;

    [Part] public Box Shade, Stars, Boosts, FoeBoosts;
    [Part] public Image Rays, Glow;

    /// <summary>The units that took part in the fight.</summary>
    [Part] public LineUpCtrl Crew;

    [Part] public Confetti Confetti;
    [Part] public ResultFigureCtrl Cash, Product, Experience, Damage;
    [Part] public Button Next;

    public static AttackResultWindowCtrl? instance => Single<AttackResultWindowCtrl>.It;

    public bool IsExpected => _result is { IsGivenUp: true };

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<AttackResultWindowCtrl>.It = this;
        base.SetOptions(options);
        if (options is not AttackResultWindowOptions { Result: var result } own) return;
        Show(result);
        if (own.Next is { } next) (Next.Text, Next.Icon) = (next.Text, Sprite.Named("play-fill"));
        if (!TutorialManager.instance.tutorialActive) return;
        Next.Active = false; // the tutorial continues at home
        BackButton!.Style = Styles.Go;
    }

    public void Show(FightResult result, bool animate = true)
    {
        _result = result;
        bool isWon = result.IsWon;
        SetTitle(result.Title);
        Title!.Style = isWon ? Styles.ResultTitle : Styles.LostTitle;
        Shade.Style = isWon ? Styles.WonShade : Styles.LostShade;
        Color cold = new(0x8FA4D8);
        (Rays.Tint, Rays.Alpha, Glow.Tint) = isWon ? (Hue.Gold, 0.42f, new(0xFFE9A8)) : (cold, 0.16f, cold);
        if (!isWon && result.HasFought) Crew.Pitch = 26; // the defeated units lie on the ground
        Cash.Node.Active = Product.Node.Active = Experience.Node.Active = !result.IsForFun;
        Crew.Show(result.Crew);
        AttackBoostItemCtrl.Fill(Boosts, result.Boosts);
        AttackBoostItemCtrl.Fill(FoeBoosts, result.FoeBoosts);
        Next.Text = result.Points is not null ? "NEXT MATCH" : result.IsForFun ? "MY GANG"
            : !isWon && (result.IsAgainstBoss || !result.HasFought) ? "TRY AGAIN" // other opponents have a shield after a lost raid, too
            : result.IsAgainstBoss ? "NEXT BOSS" : "NEXT RAID";
        for (int i = 0; i < 3; i++) AddStar(i, animate);
        Count(animate ? Counting : 0);
        ShowHeld();
        if (!isWon && result.HasFought) Crew.LieDown();
        if (!animate) return;
        UiSounds.Play(isWon ? "attack_won_gun_open" : "ATTACK_LOST"); // a gun is loaded, which then fires the stars
        if (isWon) After(FirstStar + NextStar * result.Stars, Cheer, nameof(Cheer));
    }

    /// <summary>Skips all animations.</summary>
    public void Finish()
    {
        foreach (var star in _stars) star.Node.Alpha = 1;
        Count(0);
    }

    public override void OnClickAndroidBack() => GoHome();

    public void GoHome()
    {
        Finish();
        StopRoutines(); // no more stars and no cheering behind the closing doors
        if (_result is { IsWon: true }) UiSounds.Play("attack_won_gun_close"); // not when the window closes, which the transition hides
        if (SceneController.instance is { sceneMode: not SceneModes.Play } scene)
        {
            scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
            return;
        }
        // The result came late, and the player is already at home.
        if (PlayModeOverlayWindowCtrl.instance is { } display) display.Node.Visible = true;
        Close();
    }

    public void FindAnother()
    {
        if (GetOptions<AttackResultWindowOptions>()?.Next is { } next) next.Do();
        else UIController.instance?.ShowTargets(_result!.Type);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Shade.Click += Finish;
        User.instance.OnMoneyUpdate += ShowHeld;
    }

    /// <summary>Stops the sounds of the stars and of the crowd.</summary>
    protected override void OnClosing() => StopRoutines();

    void AddStar(int place, bool animate)
    {
        const float Middle = 156, Side = 122, Lower = 30;
        bool isWon = place < _result!.Stars, isMiddle = place == 1;
        var star = Templates.AttackStar.Create(Stars);
        float size = isMiddle ? Middle : Side;
        (star.Node.Width, star.Node.Height, star.Node.Anchor) = (size, Middle, Anchor.Top);
        (star.Picture.Node.Width, star.Picture.Node.Height, star.Picture.Node.Margin) = (size, size, new(0, isMiddle ? 0 : Lower, 0, 0));
        (star.Glow.Width, star.Glow.Height) = (size * 1.6f, size * 1.6f);
        star.Show(isWon);
        _stars.Add(star);
        if (isWon && animate) Run(Drop(star, FirstStar + NextStar * place));
    }

    void Count(float seconds)
    {
        var result = _result!;
        Cash.Count("cash", result.Cash, seconds);
        Product.Count("icon_product", result.Product, seconds);
        Experience.Count("icon_xp", result.Experience, seconds);
        // A boss is only beaten at 100 percent damage, so the diamonds are shown instead of the damage.
        if (result.Diamonds > 0) Damage.Count("gem", result.Diamonds, seconds);
        else if (result.Points is { } points) Damage.Count("icon_trophy", points, seconds);
        else Damage.Count("icon_attack_power", result.Damage, seconds, "", "%");
    }

    void ShowHeld()
    {
        // After a replay, the loot has nothing to do with the player's current balance.
        if (GetOptions<AttackResultWindowOptions>()?.Next is not null) return;
        var stats = User.instance.stats;
        Cash.ShowBalance(stats.cash, stats.cashStorage);
        Product.ShowBalance(stats.product, stats.productStorage);
        if (_result!.Diamonds > 0) Damage.ShowBalance(stats.specialCash);
    }

    /// <summary>Lets the units celebrate.</summary>
    void Cheer()
    {
        Crew.Play("victory");
        Confetti.Play();
        UiSounds.Cheer();
    }

    static IEnumerator<Wait> Drop(AttackStarCtrl star, float delay)
    {
        const float Falling = 0.25f;
        star.Node.Alpha = 0;
        yield return Wait.Seconds(delay);
        if (star.Node.Alpha > 0) yield break; // the player has skipped the animations
        star.Node.Attach(new Animator { Motion = Motions.Star }).Trigger("show");
        yield return Wait.Seconds(Falling);
        UiSounds.Play("collect_star_gun_blast");
    }
}
