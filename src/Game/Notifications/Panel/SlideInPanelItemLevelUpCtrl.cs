using System.Globalization;
using Catalogue;

namespace Game;

public sealed class SlideInPanelItemLevelUpOptions : SlideInPanelItemOptions
{
    /// <summary>The new level stands under <see cref="Stat.Level"/>.</summary>
    public required Json levelUpInfo;
}

/// <summary>The player has reached a new level. What it brings is shown large a moment later.</summary>
public sealed class SlideInPanelItemLevelUpCtrl : SlideInPanelItemCtrl
{
    static readonly string[] Gains = [Stat.Cash, Stat.Product, Stat.SpecialCash, Stat.SkillPoints];

    [Part] public Label Number;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SlideInPanelItemLevelUpOptions own) return;
        string level = Util.GetLong(own.levelUpInfo, [Stat.Level]).ToString(CultureInfo.InvariantCulture);
        var rewards = Items.instance.GetGroupItem("LEVELS", level)?.data["OLU"]?[Trade.Gains] ?? Json.NewObject();
        Number.Text = level;
        Show("Level Up", $"Received {Util.SerializeRewards(rewards, Gains, ", ", color: false, applyTextFormatting: true)} as bonus");
        Main.instance?.Run(ShowRewards(level, rewards));
    }

    static IEnumerator<Wait> ShowRewards(string level, Json rewards)
    {
        yield return Wait.Seconds(1);
        if (MissionResultWindowCtrl.instance is not null) yield return Wait.Seconds(1.5f); // he still reads what the job has brought
        while (!UIController.HasEyesForRewards) yield return Wait.Seconds(0.2f); // something has opened since, and would lie over it
        UIController.instance?.ShowStatsCollectWindowWithItemThumb(
            $"<size=25>Level {level}</size>\nLevel Up Reward", rewards,
            Items.instance.GetGroupItem("IMAGE_ASSETS", "LEVEL_UP_ICON"), rewardTypes: Gains);
        SoundController.instance.Play("level_up");
    }
}
