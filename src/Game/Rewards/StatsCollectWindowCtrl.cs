using Catalogue;

namespace Game;

public sealed class StatsCollectWindowOptions : ClosableWindowOptions
{
    /// <summary>Amounts by the names in <see cref="Stat"/>.</summary>
    public Json? rewards;

    /// <summary>Amounts that the player has paid, as negative numbers.</summary>
    public Json? costs;

    public required Template<StatsCollectWindowEffectCtrl> effectPrefab;
    public required StatsCollectWindowEffectOptions effectPrefabOptions;

    /// <summary>Called when the window has closed.</summary>
    public Action? callback;
}

/// <summary>Shows a reward in large letters, while the player's balance counts up.</summary>
public sealed class StatsCollectWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    const int LongestName = 15;

    [Part] public Label PlayerName;
    [Part] public ProfileButtonCtrl ProfileButton;
    [Part] public Grid Panels;
    [Part] public ResourceCounterCtrl StaminaPanel, ShieldPanel, BuilderPanel;

    /// <summary>The player's money. It has the same position as in the window below, but is drawn above the dark background.</summary>
    [Part] public MoneyCtrl Money;

    [Part] public Box EffectsContainer;

    MoneyCtrl? _moneyBelow;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.Reward;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not StatsCollectWindowOptions own) return;
        var user = User.instance;
        PlayerName.Text = Texts.EscapeMarkup(Util.ShortString(user.info.name, LongestName, "...")!);
        ProfileButton.SetUser(user);
        Money.Show(user, animate: false);
        _moneyBelow = FindBelow();
        foreach (string key in own.rewards?.Keys ?? [])
            UpdateStatsPanel(key, Util.GetLong(own.rewards, [key]), showLast: true, isCounted: false);
        foreach (string key in own.costs?.Keys ?? []) UpdateStatsPanel(key, Util.GetLong(own.costs, [key]), showLast: true);
        var effect = own.effectPrefab.Create(EffectsContainer);
        effect.SetParent(this);
        effect.SetOptions(own.effectPrefabOptions);
        Node.LayoutNow();
        CoverMoneyBelow();
    }

    /// <param name="count">The amount that has been added.</param>
    /// <param name="showLast">If true, starts with the number that the player has last seen, so that it never jumps back.</param>
    /// <param name="isCounted">If true, updates the number now. If false, this happens when the flying pictures arrive.</param>
    public void UpdateStatsPanel(string key, long count, bool showLast, bool isCounted = true)
    {
        if (PanelOf(key) is not { } panel) return;
        panel.Number.playScrollSound = true;
        var user = User.instance;
        long now = key == "shld" ? Math.Max(0, user.info.shieldTimer - (long)user.Now()) : user.stats.GetStatsByName(key),
            room = user.stats.GetMaxStatsByName(key);
        if (showLast)
        {
            const long Late = 5; // the clock may differ by this many seconds; the shield is new then
            long before = key == "shld" && now - count <= Late ? 0 : Math.Max(0, now - count);
            if (GetVisibleAmount(key) is { } seen) before = Math.Clamp(seen, Math.Min(before, now), Math.Max(before, now));
            panel.Show(before, room, animate: false);
        }
        panel.Node.Active = true;
        Panels.Columns = Math.Max(1, Panels.Children.ToArray().Count(static cell => cell.Active));
        Panels.Width = Panels.Columns * 216;
        if (isCounted) panel.Show(now, room);
    }

    /// <summary>Lets pictures of the rewards fly to the player's balance. A larger amount has more pictures.</summary>
    public void _ShowStatFlyEffect()
    {
        var rewards = GetOptions<StatsCollectWindowOptions>()?.rewards;
        foreach (string key in rewards?.Keys ?? [])
        {
            After(FlyingPictures.FlightSeconds, () => UpdateStatsPanel(key, 0, showLast: false));
            long gained = Util.GetLong(rewards, [key]);
            if (gained <= 0 || key is "shld" or Stat.Builders || PanelOf(key) is not { } panel) continue; // the storage may have been full
            int count = (int)Math.Clamp(gained / 100, 1, 5);
            EffectsContainer.Add(new FlyingPictures(panel.Picture.Sprite!, panel.Picture, count + 1) { Anchor = Anchor.Center });
        }
    }

    public override void OnFinishHideAnimation()
    {
        base.OnFinishHideAnimation();
        GetOptions<StatsCollectWindowOptions>()?.callback?.Invoke();
    }

    public void OnClickBackground() => Close();

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var panel in (ResourceCounterCtrl[])[StaminaPanel, ShieldPanel, BuilderPanel])
        {
            panel.Node.Active = false;
            panel.HideMoreButton();
        }
        ShieldPanel.Number.FormatAsTime(true);
    }

    protected override void OnUpdate() => CoverMoneyBelow();

    /// <summary>Moves the money to the position that it has in the window below. Otherwise the player would see it twice.</summary>
    void CoverMoneyBelow()
    {
        if (_moneyBelow.OrNull()?.Node is not { IsInView: true } below) return;
        var way = Place(below) - Place(Money.Node);
        Money.Node.Offset += new Vector2(way.X, way.Y);

        Vector3 Place(Box box) => Node.ToLocal(box.ToWorld(new(box.Area.Center, 0)));
    }

    ResourceCounterCtrl? PanelOf(string key) => key switch
    {
        Stat.Stamina => StaminaPanel, "shld" => ShieldPanel, Stat.Builders => BuilderPanel, _ => Money.GetCounter(key),
    };

    /// <summary>Returns the number that is visible below this window; null if there is none, or if a window in front blurs it.</summary>
    long? GetVisibleAmount(string key)
    {
        var below = FindBelow();
        bool isBlurred = WindowOverlayManager.instance is { IsDark: true } && below?.Node.Up<SceneOverlayManager>() is not null;
        return isBlurred ? null : below?.GetCounter(key)?.Number.Shown;
    }

    MoneyCtrl? FindBelow() => App.Screen.All<MoneyCtrl>().FindLast(money => money != Money && money.Node.ActiveInTree);
}
