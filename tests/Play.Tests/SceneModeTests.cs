using System.Numerics;

namespace Play.Tests;

/// <summary>Modes for developers, which allow more than the rules of the game while they are switched on.</summary>
public sealed class SceneModeTests
{
    [Fact]
    public void Only_in_build_mode_a_house_may_stand_on_a_fence_and_it_is_still_there_tomorrow()
    {
        using Home home = new(start: "month", platform: ConfigPlatforms.Steam);
        home.PlayToHood();
        home.PlayToOpenView();
        var fence = SceneController.instance!.itemsHelper.GetSceneItems().First(static item => item.wallHelper is not null).GetPosition();
        var before = Pub.GetPosition();
        Assert.Equal(before, Put(fence));
        SceneTestController.instance.sceneBuildMode = true;
        Assert.Equal(fence, Put(fence));
        home.Play(3);
        home.Restart();
        home.PlayToHood();
        Assert.Equal(fence, Pub.GetPosition());
    }

    [Fact]
    public void Whatever_is_tapped_says_what_it_is_called_until_something_else_is()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        SceneTestController.instance.addItemsEnabled = true;
        home.Do("tap pub01; wait 0.5");
        Assert.Equal("PUB01", Assert.Single(home.App.Screen.All<SIC_DetailsBarCtrl>()).ItemName.Text);
        home.Do("tap tc; wait 0.5");
        Assert.Equal("TC", Assert.Single(home.App.Screen.All<SIC_DetailsBarCtrl>()).ItemName.Text);
        SceneTestController.instance.addItemsEnabled = false;
        home.Play(0.5f);
        Assert.Empty(home.App.Screen.All<SIC_DetailsBarCtrl>());
    }

    static SceneItemBaseCtrl Pub => SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;

    /// <returns>Position of the pub after it has been moved and released.</returns>
    static Vector3 Put(Vector3 place)
    {
        var events = SceneController.instance!.eventsHelper;
        events.SetSelectedItem(Pub);
        events.Lift();
        Pub.MoveToCell(place);
        events.Drop();
        events.SetSelectedItem(null);
        return Pub.GetPosition();
    }

    [Fact]
    public void Developers_take_a_whole_row_of_walls_away()
    {
        using Home home = new(start: "month", mode: ConfigModes.Local, platform: ConfigPlatforms.Steam);
        home.PlayToHood();
        home.PlayToOpenView();
        var scene = SceneController.instance!;
        var piece = scene.itemsHelper.GetSceneItem("wall_1_64")!;
        scene.eventsHelper.SetSelectedItem(piece);
        scene.wallHelper.EnableRowSelectionMode(true, piece);
        SceneItemBaseCtrl[] row = [.. scene.wallHelper.GetRowItems()];
        home.Do("wait 0.5; click DELETE ROW; wait 2");
        Assert.All(row, static wall => Assert.True(wall.IsGone));
        Books.AssertEqual(home);
    }

    [Fact]
    public void Developers_see_how_a_house_falls_and_afterwards_it_stands_again()
    {
        using Home home = new(start: "month");
        __Config.IS_DEV_BUILD = true;
        home.PlayToHood();
        home.PlayToOpenView();
        home.Do("click ExplotionCheckButton; tap pub01; wait 1");
        Assert.Equal((SceneModes.ExplotionCheck, true), (SceneController.instance!.sceneMode, Pub.isDestroyed));

        home.Do("click ExplotionCheckButton");
        home.PlayUntil(static () => SceneController.instance!.sceneMode == SceneModes.Play, "the hood");
        home.PlayToOpenView();
        Assert.Equal((SceneItemState.Idle, false), (Pub.state, SceneController.instance!.combatHelper.IsOn));
        Books.AssertEqual(home);
    }
}
