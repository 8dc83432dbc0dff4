using Catalogue;

namespace Play.Tests;

/// <summary>Anything can be tried out on the workbench, and the hood never hears of it.</summary>
public sealed class WorkbenchTests
{
    static SceneController Scene => SceneController.instance!;

    static FXBuilderOverlayWindowCtrl Window => App.Current.Screen.Down<FXBuilderOverlayWindowCtrl>()!;

    [Theory, InlineData("TURRET_1", "TOWER_1"), InlineData("TURRET_4"), InlineData("MERC_3", "MERC_5"), InlineData("MOB_1"), InlineData("MERC_4")]
    public void Whatever_can_fire_hits_the_target_again_and_again_and_nobody_falls(params string[] items)
    {
        using var home = Begin();
        var bench = Place(home, 2, items);
        Assert.Equal(2 * items.Length, bench.Copies.Count);
        bench.SetTarget(true);
        var target = Scene.itemsHelper.GetSceneItem("_dummyTarget")!;
        bench.Do(SceneItemState.Attack);
        for (int round = 0; round < 2; round++)
        {
            float before = target.stats!.damage *= 0.9f; // each hit puts it back to half
            home.Play(8);
            Assert.True(target.stats.damage > before, $"No hit in round {round + 1}.");
        }
        Assert.False(target.isDestroyed);
        Assert.All(bench.Copies, static copy => Assert.False(copy.isDestroyed));
    }

    [Theory, InlineData("click CloseButton"), InlineData("key Escape"), InlineData("visit")]
    public void However_it_is_left_the_hood_is_as_it_was(string leave)
    {
        using var home = Begin();
        string before = Things();
        var bench = Place(home, 10, "TURRET_1", "MERC_1", "MINE_1");
        bench.SetTarget(true);
        bench.Do(SceneItemState.Attack);
        home.Play(2);
        home.Do(leave);
        home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play && PlayModeOverlayWindowCtrl.instance is not null, "the hood");
        home.PlayToOpenView();
        Assert.Equal(before, Things());
        Assert.False(Scene.combatHelper.IsOn);
        Assert.Null(App.Current.Screen.Down<FXBuilderOverlayWindowCtrl>());
    }

    static Home Begin()
    {
        Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        return home;
    }

    static Workbench Place(Home home, int copies, params string[] items)
    {
        Workbench bench = new() { Count = copies };
        bench.Chosen.AddRange(items.Select(static item => (Items.instance.GetItemByName(item) ?? Items.instance.GetItemByName(item + "_L1"))!.itemId));
        Scene.sceneLoadHelper.LoadWorkbench(bench, Workbench.Grounds[0]);
        home.PlayUntil(() => bench.Copies.Count > 0, "the workbench");
        home.PlayToOpenView();
        return bench;
    }

    /// <summary>Without those who walk about.</summary>
    static string Things() => string.Join('\n', Scene.itemsHelper.GetSceneItems().Where(static item => item.walkHelper is null && item.ownerId == User.instance.userId)
        .Select(static item => $"{item.instanceId} {item.itemConf} {item.GetPosition()} {item.state}").Order());
}
