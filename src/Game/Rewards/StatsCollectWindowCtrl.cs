using Catalogue;

namespace Game;

public sealed class StatsCollectWindowOptions : ClosableWindowOptions
{
    /// <summary>Amounts by their short names.</summary>
    public Json? rewards;

    /// <summary>What he has given for it, below zero.</summary>
    public Json? costs;

    public required Template<StatsCollectWindowEffectCtrl> effectPrefab;
    public required StatsCollectWindowEffectOptions effectPrefabOptions;

    /// <summary>When the window has gone.</summary>
    public Action? callback;
}

/// <summary>The player gets something: it is shown large, and what he has counts up to what he has now.</summary>
public sealed class StatsCollectWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    const int LongestName = 15;

    [Part] public Label PlayerName;
    [Part] public ProfileButtonCtrl ProfileButton;
    [Part] public Grid Panels;
    [Part] public ResourceCounterCtrl StaminaPanel, ShieldPanel, BuilderPanel;

    /// <summary>Where it hangs anyway, out of the dark.</summary>
    [Part] public MoneyCtrl Money;

    [Part] public Box EffectsContainer;

    MoneyCtrl? _below;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.Reward;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not StatsCollectWindowOptions own) return;
        var user = User.instance;
        PlayerName.Text = Texts.Plain(Util.ShortString(user.info.name, LongestName, "...")!);
        ProfileButton.SetUser(user);
        Money.Show(user, animate: false);
        _below = FindBelow();
        foreach (string key in own.rewards?.Keys ?? [])
            UpdateStatsPanel(key, Util.GetLong(own.rewards, [key]), showLast: true, isCounted: false);
        foreach (string key in own.costs?.Keys ?? []) UpdateStatsPanel(key, Util.GetLong(own.costs, [key]), showLast: true);
        var effect = own.effectPrefab.Create(EffectsContainer);
        effect.SetParent(this);
        effect.SetOptions(own.effectPrefabOptions);
    }

    /// <param name="count">What has been added.</param>
    /// <param name="showLast">Counts up from what he had before, or has seen of it since: no number jumps back.</param>
    /// <param name="isCounted">At once, and not when the pictures have flown there.</param>
    public void UpdateStatsPanel(string key, long count, bool showLast, bool isCounted = true)
    {
        if (PanelOf(key) is not { } panel) return;
        panel.Number.playScrollSound = true;
        var user = User.instance;
        long now = key == "shld" ? Math.Max(0, user.info.shieldTimer - (long)user.Now()) : user.stats.GetStatsByName(key),
            room = user.stats.GetMaxStatsByName(key);
        if (showLast)
        {
            const long Late = 5; // seconds by which his clock may be behind the server's: he had no shield
            long before = key == "shld" && now - count <= Late ? 0 : Math.Max(0, now - count);
            if (SeenOf(key) is { } seen) before = Math.Clamp(seen, Math.Min(before, now), Math.Max(before, now));
            panel.Show(before, room, animate: false);
        }
        panel.Node.Active = true;
        Panels.Columns = Math.Max(1, Panels.Children.ToArray().Count(static cell => cell.Active));
        Panels.Width = Panels.Columns * 216;
        if (isCounted) panel.Show(now, room);
    }

    /// <summary>What he gets flies to where he keeps it. More of it makes more pictures.</summary>
    public void _ShowStatFlyEffect()
    {
        var rewards = GetOptions<StatsCollectWindowOptions>()?.rewards;
        foreach (string key in rewards?.Keys ?? [])
        {
            After(FlyingPictures.Flight, () => UpdateStatsPanel(key, 0, showLast: false));
            long gained = Util.GetLong(rewards, [key]);
            if (gained <= 0 || key is "shld" or Stat.Builders || PanelOf(key) is not { } panel) continue; // his tills may have no room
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
            panel.ShowAlone();
        }
        ShieldPanel.Number.FormatAsTime(true);
    }

    /// <summary>A framed window has its money beside its title: it would be seen twice.</summary>
    protected override void OnUpdate()
    {
        if (_below.OrNull()?.Node is not { IsInView: true } below) return;
        var way = Place(below) - Place(Money.Node);
        Money.Node.Offset += new Vector2(way.X, way.Y);

        Vector3 Place(Box box) => Node.ToLocal(box.ToWorld(new(box.Area.Center, 0)));
    }

    ResourceCounterCtrl? PanelOf(string key) => key switch
    {
        Stat.Stamina => StaminaPanel, "shld" => ShieldPanel, Stat.Builders => BuilderPanel, _ => Money.Of(key),
    };

    /// <summary>What stands at the same place below this window. Null where nothing does.</summary>
    long? SeenOf(string key) => FindBelow()?.Of(key)?.Number.Shown;

    MoneyCtrl? FindBelow() => App.Screen.All<MoneyCtrl>().FindLast(money => money != Money && money.Node.ActiveInTree);
}
