/*
 * Starts an Android game with a simulated update service and checks which message the player sees,
 * if any. InAppUpdateManager is created and initialized in the doors callback, and the tests then
 * play 8 seconds so that its answer can arrive.
 */
using Doors;
using Doors.Updates;

namespace Play.Tests;

/// <summary>Updates on phones, in the background or immediately. If the game is interrupted, the player is told why.</summary>
public sealed class UpdateTests
{
    [Theory]
    [InlineData(Mood.Serves, 3, true, true, "Update Ready To Install")]
    [InlineData(Mood.Serves, 4, true, true, "ErrorInstallNotAllowed")]
    [InlineData(Mood.Serves, 5, false, true, "Update Ready To Install")]
    [InlineData(Mood.Serves, 5, false, false, "")]
    [InlineData(Mood.Refuses, 5, true, true, "")]
    [InlineData(Mood.Stalls, 5, true, true, "")]
    [InlineData(Mood.Dies, 5, true, true, "")]
    public void The_priority_of_an_update_decides_how_it_is_installed(
        Mood mood, int priority, bool allowsImmediate, bool allowsFlexible, string shown)
    {
        UpdateStandIn shop = new(mood) { Newer = new(UpdateState.Available, priority, 813, allowsImmediate, allowsFlexible) };
        using Home home = new(platform: ConfigPlatforms.Android, doors: _ => new InAppUpdateManager(shop).Init());
        home.Play(8);
        // An empty text demands that no message window exists at all, which is stricter than a
        // missing text and also catches an unexpected error message.
        if (shown == "") Assert.Null(home.App.Screen.All<MessageWindowCtrl>().FirstOrDefault());
        else Assert.True(home.Shows(shown));
    }

    /// <summary>Old system versions do not support this service and are never asked.</summary>
    [Fact]
    public void Failed_updates_are_reported_and_old_systems_are_not_asked()
    {
        UpdateStandIn shop = new(Mood.Serves);
        using Home home = new(platform: ConfigPlatforms.Android, doors: _ => new InAppUpdateManager(shop).Init());
        home.Play(8);
        home.Do("click Install Update; wait 2");
        Assert.True(home.Shows("Update Install Failed"));
        // The doors callback captures this same shop object, so a manager created after the
        // restart sees the lower system level.
        shop.SystemLevel = 20;
        home.Restart();
        home.Play(8);
        Assert.False(home.Shows("Update"));
    }
}
