using Catalogue;

namespace Game;

/// <summary>The player's name, level, stamina and money, and the menu button. Changes of these values are animated.</summary>
public sealed class TopBarCtrl : Component<Box>
{
    const int LongestName = 15;

    [Part] public Label PlayerName, PlayerLevel;

    /// <summary>Badge on the player's portrait.</summary>
    [Part] public Label News;

    [Part] public ProgressLineCtrl Experience;

    /// <summary><c>Player</c> contains the player's name, portrait and stamina. The others are parts of it that can be clicked.</summary>
    [Part] public Box Player, Face, PlayerPlate, StaminaBar;

    [Part] public ProfileButtonCtrl Portrait;
    [Part] public NumberTweenCtrl Stamina;
    [Part] public ProgressBarCtrl StaminaFilling;
    [Part] public MoneyCtrl Money;
    [Part] public Button MenuButton;

    public void Show(UserBase player, bool animate = true)
    {
        var (stats, levels) = (player.stats, Items.instance.levelXPMap);
        PlayerName.Text = Texts.EscapeMarkup(Util.ShortString(player.info.name, LongestName, "...")!).ToUpperInvariant();
        PlayerLevel.Text = $"{stats.level}";
        Portrait.SetUser(player);
        long start = levels.GetValueOrDefault(stats.level - 1);
        // after the last level, there is no next one to reach
        Experience.Show(stats.xp - start, levels.TryGetValue(stats.level, out long end) ? end - start + 1 : 0, animate);
        Money.Show(player, animate);
        ShowStamina(stats.stamina, stats.staminaMax, animate);
    }

    /// <summary>Updates the badge: new comments on the player's wall and new skill points.</summary>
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
