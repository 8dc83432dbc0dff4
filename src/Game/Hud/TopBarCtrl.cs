using Catalogue;

namespace Game;

/// <summary>Who plays, what he has, and the way to the menu. Numbers count and bars fill when something changes.</summary>
public sealed class TopBarCtrl : Component<Box>
{
    const int LongestName = 15;

    [Part] public Label PlayerName, PlayerLevel;

    /// <summary>How much is new on the player's own page.</summary>
    [Part] public Label News;

    [Part] public ProgressLineCtrl Experience;

    /// <summary>All that tells of him, and the parts of it that can be tapped.</summary>
    [Part] public Box Player, Face, PlayerPlate, StaminaBar;

    [Part] public ProfileButtonCtrl Portrait;
    [Part] public NumberTweenCtrl Stamina;
    [Part] public ProgressBarCtrl StaminaFilling;
    [Part] public MoneyCtrl Money;
    [Part] public Button MenuButton;

    public void Show(UserBase player, bool animate = true)
    {
        var (stats, levels) = (player.stats, Items.instance.levelXPMap);
        PlayerName.Text = Texts.Plain(Util.ShortString(player.info.name, LongestName, "...")!).ToUpperInvariant();
        PlayerLevel.Text = $"{stats.level}";
        Portrait.SetUser(player);
        long start = levels.GetValueOrDefault(stats.level - 1);
        // After the last level there is nothing to reach.
        Experience.Show(stats.xp - start, levels.TryGetValue(stats.level, out long end) ? end - start + 1 : 0, animate);
        Money.Show(player, animate);
        ShowStamina(stats.stamina, stats.staminaMax, animate);
    }

    /// <summary>What others have written on his wall, and skill points that a new level has brought.</summary>
    public void CountNews()
    {
        long count = User.instance.atomic.profileCommentCount + SkillPointsWidgetCtrl.CountNew();
        (News.Text, News.Active) = (Texts.Badge(count), count > 0);
    }

    protected override void OnCreate()
    {
        News.Active = Portrait.ShowLevel = Portrait.CountryFlag!.Active = false;
        Face.Click += static () => UIController.instance?.ShowProfile(User.instance,
            User.instance.atomic.profileCommentCount > 0 ? "wall" : "stats");
    }

    void ShowStamina(long value, long most, bool animate)
    {
        Stamina.postfix = $" / {Texts.Number(most)}";
        ResourceCounterCtrl.Show(Stamina, StaminaFilling, value, most, animate);
    }
}
