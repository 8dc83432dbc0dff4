using System.Globalization;
using Catalogue;

namespace Game;

public sealed class SlideInPanelItemLevelUpOptions : SlideInPanelItemOptions
{
    /// <summary>Contains the new level under the name <see cref="Stat.Level"/>.</summary>
    public required Json levelUpInfo;
}

/// <summary>Tells the player about a new level. The reward is shown in large letters shortly after.</summary>
public sealed class SlideInPanelItemLevelUpCtrl : SlideInPanelItemCtrl
{
    static readonly string[] Gains = [Stat.Cash, Stat.Product, Stat.SpecialCash, Stat.SkillPoints];

    [Part] public Label Number;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SlideInPanelItemLevelUpOptions own) return;
        long number = Util.GetLong(own.levelUpInfo, [Stat.Level]);
        string level = number.ToString(CultureInfo.InvariantCulture);
        var rewards = Items.instance.GetGroupItem("LEVELS", level)?.data["OLU"]?[Trade.Gains] ?? Json.NewObject();
        Number.Text = level;
        Show("Level Up", $"Received {Util.SerializeRewards(rewards, Gains, ", ", color: false, applyTextFormatting: true)} as bonus");
        Main.instance?.Run(ShowRewards(number, rewards));
    }

    static IEnumerator<Wait> ShowRewards(long level, Json rewards)
    {
        yield return Wait.Seconds(1);
        if (MissionResultWindowCtrl.instance is not null) yield return Wait.Seconds(1.5f); // the result of the job is still shown
        while (!UIController.CanSeeRewards) yield return Wait.Seconds(0.2f); // another window would cover the reward
        UIController.instance?.ShowStatsCollectWindowWithItemThumb(
            $"<size=25>Level {level}</size>\nLevel Up Reward", rewards,
            Items.instance.GetGroupItem("IMAGE_ASSETS", "LEVEL_UP_ICON"), rewardTypes: Gains, sound: "level_up");
        if (User.instance.UncelebratedLevel == level) User.instance.UncelebratedLevel = 0;
    }
}
