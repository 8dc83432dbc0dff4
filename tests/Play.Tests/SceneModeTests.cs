/*
 * Switches on modes for developers and checks both what they allow and what remains after they
 * end. Each test creates its own home, as platform, mode and start differ. Pub and Put serve the
 * tests that work with one building, while SavedState compares the hood before and after a restart
 * where the server's copy matters.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Modes for developers, which allow more than the rules of the game while they are switched on.</summary>
public sealed class SceneModeTests
{
    [Fact]
    public void Buildings_may_only_overlap_fences_in_build_mode()
    {
        using Home home = new(start: "month", platform: ConfigPlatforms.Steam);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var fence = SceneController.instance!.itemsHelper.GetSceneItems().First(static item => item.wallHelper is not null).GetPosition();
        var before = Pub.GetPosition();
        // Without the mode, a pub that is dropped on a fence returns to its old place.
        Assert.Equal(before, Put(fence));
        SceneTestController.instance.sceneBuildMode = true;
        Assert.Equal(fence, Put(fence));
        // Leaves time for the move to reach the server. After the restart, the position can only
        // come from saved data.
        home.Play(3);
        home.Restart();
        home.PlayToHood();
        Assert.Equal(fence, Pub.GetPosition());
    }

    [Fact]
    public void The_add_items_mode_shows_the_name_of_the_selected_item()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        SceneTestController.instance.addItemsEnabled = true;
        home.Do("tap pub01; wait 0.5");
        Assert.Equal("PUB01", Assert.Single(home.App.Screen.All<SIC_DetailsBarCtrl>()).ItemName.Text);
        home.Do("tap tc; wait 0.5");
        // Single also proves that the bar of the pub has disappeared.
        Assert.Equal("TC", Assert.Single(home.App.Screen.All<SIC_DetailsBarCtrl>()).ItemName.Text);
        SceneTestController.instance.addItemsEnabled = false;
        home.Play(0.5f);
        Assert.Empty(home.App.Screen.All<SIC_DetailsBarCtrl>());
    }

    /// <summary>
    /// Looked up at each use, so it is also valid after a restart.
    /// </summary>
    static SceneItemBaseCtrl Pub => SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;

    /// <returns>Position of the pub after it has been moved and released.</returns>
    static Vector3 Put(Vector3 place)
    {
        // Follows the steps of a drag: the pub is selected and gives up its cells before it moves,
        // and the drop decides whether it may stay.
        var events = SceneController.instance!.eventsHelper;
        events.SetSelectedItem(Pub);
        events.FreeDraggedCells();
        Pub.MoveToCell(place);
        events.PlaceDraggedItems();
        events.SetSelectedItem(null);
        return Pub.GetPosition();
    }

    [Fact]
    public void Developers_can_delete_a_whole_row_of_walls()
    {
        using Home home = new(start: "month", mode: ConfigModes.Local, platform: ConfigPlatforms.Steam);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var scene = SceneController.instance!;
        var piece = scene.itemsHelper.GetSceneItem("wall_1_64")!;
        scene.eventsHelper.SetSelectedItem(piece);
        scene.wallHelper.EnableRowSelectionMode(true, piece);
        // Copied before the click, so that the walls can still be examined once they are deleted.
        SceneItemBaseCtrl[] row = [.. scene.wallHelper.GetRowItems()];
        home.Do("wait 0.5; click DELETE ROW; wait 2");
        Assert.All(row, static wall => Assert.True(wall.IsGone));
        SavedState.AssertUnchangedAfterRestart(home);
    }

    [Fact]
    public void The_explosion_check_destroys_a_building_temporarily()
    {
        using Home home = new(start: "month");
        // Set before the hood loads, so the button for the check is there when the script clicks
        // it.
        __Config.IS_DEV_BUILD = true;
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click ExplotionCheckButton; tap pub01; wait 1");
        Assert.Equal((SceneModes.ExplotionCheck, true), (SceneController.instance!.sceneMode, Pub.isDestroyed));

        home.Do("click ExplotionCheckButton");
        home.PlayUntil(static () => SceneController.instance!.sceneMode == SceneModes.Play, "the hood");
        home.PlayUntilSceneIsVisible();
        Assert.Equal((SceneItemState.Idle, false), (Pub.state, SceneController.instance!.combatHelper.IsOn));
        // The destruction must not have reached the server either.
        SavedState.AssertUnchangedAfterRestart(home);
    }
}
