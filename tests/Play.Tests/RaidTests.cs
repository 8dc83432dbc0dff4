namespace Play.Tests;

public sealed class RaidTests
{
    [Fact]
    public void The_list_of_rivals_leads_into_a_raid_and_its_result_home_again()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        home.Do("click ATTACK; wait 0.5");
        var list = home.App.Screen.Down<AttackListWidgetMapViewCtrl>()!;
        home.PlayUntil(() => Names().Length == 5, "rivals");
        string[] first = Names();
        home.Do("click Again");
        home.PlayUntil(() => Names() is { Length: 5 } others && !others.Intersect(first).Any(), "others");
        string[] offered = Names();

        home.Do("click RAID");
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null && TransitionWindowCtrl.instance is null, "the hood to raid");
        Assert.Contains(Texts.Plain(SceneController.instance!.sceneUser!.info.name), offered, StringComparer.OrdinalIgnoreCase);

        home.Do("wait 0.5; click Squads; wait 0.5");
        Assert.True(AttackFormationListWidgetCtrl.instance is { Node.ActiveInTree: true });
        Assert.NotNull(SceneController.instance.attackHelper.DropUnitToScene(new(26, 0, 2)));
        home.Play(1.5f);
        Assert.True(AttackFormationListWidgetCtrl.instance is null && !AttackModeOverlayWindowCtrl.instance!.Squads.Active); // else those who have fallen could be sent again

        home.Do("click End");
        home.PlayUntil(() => home.App.Screen.Down<AttackResultWindowCtrl>() is not null, "the result");
        home.Do("wait 1; click HOME");
        home.PlayUntil(static () => SceneController.instance!.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null, "home");
        home.Play(1);
        Assert.True(AttackResultWindowCtrl.instance is null && PlayModeOverlayWindowCtrl.instance is not null);

        string[] Names() => list.IsGone ? [] : [.. list.Node.All<AttackListWidgetMapViewItemCtrl>().Select(static card => card.Name.Text)];
    }

    [Fact]
    public void The_back_key_leads_home_from_a_visit_and_out_of_a_raid()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("visit 500101; wait 0.5; key Escape");
        home.PlayUntil(IsHome, "home after the visit");
        home.Do("attack 500040; wait 0.5; key Escape");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 0.5; key Escape");
        home.PlayUntil(IsHome, "home after the raid");

        static bool IsHome() => SceneController.instance!.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null;
    }
}
