/*
 * Runs the automation in a stored game and checks when it raids, waits and stops. Both tests first
 * bring the hood into view, then start the controller and play until the effect shows in the
 * player's statistics, the log or the current fight.
 */
namespace Play.Tests;

public class AutomationTests
{
    [Fact]
    public void Automation_raids_and_waits_when_no_units_are_left()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        long before = User.instance.stats.attackCount;
        AutomationController.instance.StartAutomation();
        AutomationController.instance.StartAutomation(); // must not start a second loop
        // Both conditions are needed: the raid must have been counted, and the log must show that
        // the loop then found no units. It has to keep running while it waits.
        home.PlayUntil(() => User.instance.stats.attackCount > before
            && Util.GetLogsJSON().ToString().Contains("nobody to send", StringComparison.Ordinal), "a raid, and nobody left");
        Assert.True(AutomationController.instance.IsRunning);
        AutomationController.instance.StopAutomation();
        Assert.False(AutomationController.instance.IsRunning);
    }

    [Fact]
    public void Automation_can_be_ended_during_a_raid_in_god_mode()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        __Config.IS_DEV_BUILD = __Config.IS_GOD_MODE_ENABLED = true;
        AutomationController.instance.StartAutomation();
        var fight = SceneController.instance!.attackHelper;
        // Units must have been dropped before their health is compared, since Assert.All passes
        // for an empty list.
        home.PlayUntil(() => fight.GetDroppedUnitsCount(-1) > 0, "a raid");
        Assert.All(fight.GetDroppedUnits(), static unit =>
            Assert.InRange(unit.aiHelper.GetMaxHP() / unit.itemConf!.aiConfig.healthPoints, 100, 200)); // more than 100 due to research
        home.Do("click EndAutomation");
        Assert.False(AutomationController.instance.IsRunning);
    }
}
