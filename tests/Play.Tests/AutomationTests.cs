namespace Play.Tests;

public class AutomationTests
{
    [Fact]
    public void It_raids_without_a_hand_and_waits_when_nobody_is_left()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayToOpenView();
        long before = User.instance.stats.attackCount;
        AutomationController.instance.StartAutomation();
        AutomationController.instance.StartAutomation(); // must not start a second loop
        home.PlayUntil(() => User.instance.stats.attackCount > before
            && Util.GetLogsJSON().ToString().Contains("nobody to send", StringComparison.Ordinal), "a raid, and nobody left");
        Assert.True(AutomationController.instance.IsRunning);
        AutomationController.instance.StopAutomation();
        Assert.False(AutomationController.instance.IsRunning);
    }

    [Fact]
    public void Whoever_watches_takes_the_raid_over_and_his_people_can_hardly_be_beaten()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        __Config.IS_DEV_BUILD = __Config.IS_GOD_MODE_ENABLED = true;
        AutomationController.instance.StartAutomation();
        var fight = SceneController.instance!.attackHelper;
        home.PlayUntil(() => fight.GetDroppedUnitsCount(-1) > 0, "a raid");
        Assert.All(fight.GetDroppedUnits(), static unit =>
            Assert.InRange(unit.aiHelper.GetMaxHP() / unit.itemConf!.aiConfig.healthPoints, 100, 200)); // more than 100 due to research
        home.Do("click EndAutomation");
        Assert.False(AutomationController.instance.IsRunning);
    }
}
