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
        AutomationController.instance.StartAutomation(); // one is enough
        home.PlayUntil(() => User.instance.stats.attackCount > before
            && Util.GetLogsJSON().ToString().Contains("nobody to send", StringComparison.Ordinal), "a raid, and nobody left");
        Assert.True(AutomationController.instance.IsRunning);
        AutomationController.instance.StopAutomation();
        Assert.False(AutomationController.instance.IsRunning);
    }
}
