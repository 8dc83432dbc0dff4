/*
 * Plays back a takeover of the mansion and checks that combat mode and the target are cleared,
 * even if the player leaves the hood meanwhile. If he stays, the guards must be gone, the mansion
 * undamaged, and the people walking again.
 */
namespace Play.Tests;

public sealed class TakeOverTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_hood_returns_to_normal_after_a_takeover(bool staysThere)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Play(2);
        var scene = SceneController.instance!;
        var mansion = scene.itemsHelper.GetSceneItem("tc")!;
        // Copied before the fight, because the helper's list is expected to be empty later.
        SceneItemBaseCtrl[] guards = [.. mansion.assignmentHelper!.GetAllUnitsList()];
        var raiders = scene.itemsHelper.GetSceneItems()
            .First(static camp => camp.unitsCampHelper?.GetAllUnitsList().Count > 1).unitsCampHelper!.GetAllUnitsList();
        Assert.NotEmpty(guards);
        bool isOver = false;
        Main.instance!.Run(scene.playBackHelper.PlayBackTakeOver(mansion, [.. raiders], () => isOver = true,
            overrideHP: true, destroyDefendersAtEnd: true, restoreAttackers: true, controlCamera: true));
        // Leaves during the playback, which still has to report its end.
        if (!staysThere) home.Do("wait 0.3; visit 500101");
        home.PlayUntil(() => isOver, "the end of it");
        Assert.Equal((false, null), (scene.combatHelper.IsOn, scene.playBackHelper.currentTakeOverTarget));
        if (!staysThere) return;
        Assert.Equal((true, false, 0f), (guards.All(static guard => guard.isDestroyed), mansion.isDestroyed, mansion.stats!.damage));
        home.Play(8);
        Assert.Empty(mansion.assignmentHelper.GetAllUnitsList());
        var people = scene.itemsHelper.GetSceneItems().Where(static item => item.walkHelper is not null)
            .ToDictionary(static item => item, static item => item.Node.Position);
        home.Play(10);
        // Some people may stand still at any moment, so more than a third having moved is enough.
        Assert.True(people.Count(static unit => !unit.Key.IsGone && unit.Key.Node.Position != unit.Value) > people.Count / 3);
    }
}
