namespace Play.Tests;

public sealed class AbsenceTests
{
    [Fact]
    public void Whoever_comes_back_sees_the_ruins_built_up_then_reads_who_it_was_and_both_only_once()
    {
        using var home = ComeBackToRuins();
        var (scene, hub) = (SceneController.instance!, PlayModeOverlayWindowCtrl.instance!);
        var ruins = Ruins();
        int raids = (int)User.instance.atomic.defenseCount;
        Assert.NotEmpty(ruins);
        Assert.Equal($"{raids}", hub.AttackLogsButton.Waiting.Text);
        home.PlayUntil(() => scene.repairStateHelper is { IsRepairState: false, IsDeserted: true }, "the builders");
        Assert.Equal(0, CountPeople());

        home.PlayUntil(() => Popup() is not null, "who was here");
        Assert.Empty(Ruins()); // the repair was shown before the popup
        Assert.Equal((raids, false), (Popup()!.List.Children.Length, hub.AttackLogsButton.Waiting.Active));
        home.Do("wait 0.5; click FIGHT LOG; wait 1");
        Assert.Equal((null, false), (Popup(), hub.AttackLogsButton.Waiting.Active));
        Assert.NotEqual(0, CountPeople()); // residents return after the popup
        // there is no replay, because these attacks were not played out
        Assert.True(home.App.Screen.All<AttackLogItemCtrl>() is { Count: > 0 } lines
            && lines.TrueForAll(static line => !line.Replay.Active));
        home.Do("key Escape; visit 500101; visit; wait 8");
        Assert.Null(Popup());
        home.Do("later 1m");
        home.PlayToHood();
        home.Play(8);
        Assert.Equal((null, 0), (Popup(), Ruins().Length));

        int CountPeople() => scene.itemsHelper.GetSceneItems().Sum(static house => house.unitsCampHelper?.GetAllUnitsList().Count ?? 0);
        RecentAttacksPopupWindowCtrl? Popup() => home.App.Screen.Down<RecentAttacksPopupWindowCtrl>();
        static SceneItemBaseCtrl[] Ruins() =>
            [.. SceneController.instance!.itemsHelper.GetSceneItems().Where(static item => item.state == SceneItemState.Destroyed)];
    }

    [Fact]
    public void Whoever_turns_to_his_streets_is_not_fetched_from_there_to_the_next_ruin()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        var scene = SceneController.instance!;
        var (repair, ruins) = (scene.repairStateHelper, Json.List());
        foreach (string house in (string[])["taco01", "am01", "pub01"]) ruins.Add(house);
        repair.SetRepairInfo(new() { ["bd"] = ruins }, scene.sceneLoadHelper.UserSceneData!);
        repair.OnSceneLoadComplete();
        Main.instance!.Run(repair.StartSceneRepair(focusTime: 10));
        home.Play(1); // the first ruin is shown
        UIController.instance!.ShowEditModeRoadWindow();
        home.Play(0.2f);
        var seen = CameraController.instance!.Middle;
        home.PlayUntil(() => !repair.IsDeserted, "the last house");
        Assert.Equal(seen, CameraController.instance.Middle);
    }

    /// <summary>The player starts the upgrade before the repair animation reaches the ruin.</summary>
    [Fact]
    public void A_ruin_that_the_player_upgrades_is_left_to_his_builders()
    {
        using var home = ComeBackToRuins();
        var scene = SceneController.instance!;
        var ruin = scene.itemsHelper.GetSceneItems().First(static item => item.state == SceneItemState.Destroyed);
        ruin.UpdateInstanceData(new()
        {
            [ThingField.NextLevel] = ruin.itemConf!.masteryLevel, [ThingField.BuildBegan] = (long)User.instance.Now(),
        });
        home.PlayUntil(() =>
        {
            Assert.Equal(SceneItemState.Building, ruin.state);
            return !scene.repairStateHelper.IsDeserted;
        }, "the last house");
    }

    /// <summary>The player opens the quest book before the server has answered.</summary>
    [Fact]
    public void Who_was_here_is_not_told_over_what_the_player_reads_already()
    {
        using var home = ComeBackToRuins();
        bool isReading = false;
        IO.instance.OnIOResponse += reply =>
        {
            if (isReading || reply.json?[FeedType.Defences] is null) return;
            isReading = true;
            UIController.instance!.UserTaskInfoPopupWindow();
        };
        home.PlayUntil(() => isReading, "the server's answer");
        home.Play(3);
        Assert.Equal((true, false), (IsOpen<QuestWindowCtrl>(), IsOpen<RecentAttacksPopupWindowCtrl>()));
        home.Do("key Escape");
        home.PlayUntil(IsOpen<RecentAttacksPopupWindowCtrl>, "who was here");

        bool IsOpen<T>() where T : Component => home.App.Screen.Down<T>() is not null;
    }

    [Fact]
    public void Whoever_goes_from_home_to_a_fight_is_not_told_there_what_is_full()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("later 1d");
        home.PlayToHood();
        home.Play(1); // the welcome has started
        home.Do("attack 500040");
        for (int i = 0; i < 8; i++, home.Play(1)) Assert.Null(home.App.Screen.Down<SlideInPanelCtrl>());
    }

    /// <summary>
    /// Stamina and tills have been full for hours. The badges above the buildings show this already, so there is no notification.
    /// </summary>
    [Fact]
    public void Who_comes_home_after_a_night_reads_no_old_news()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntil(static () => LocalPushNotificationHandler.instance.GetNotifications()["STAT_s"] is not null, "the notices");
        home.Do("later 20h");
        home.PlayToHood();
        home.PlayUntil(() => home.App.Screen.Down<RecentAttacksPopupWindowCtrl>() is not null, "who was here");
        home.Do("wait 1; key Escape");
        for (int i = 0; i < 12; i++, home.Play(1)) Assert.Null(home.App.Screen.Down<SlideInPanelItemLocalNotificationCtrl>());
    }

    [Fact]
    public void Revenge_asks_for_no_shield_and_settles_the_bill()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        do
        {
            home.Do("later 9h");
            home.PlayToHood();
            home.PlayUntil(() => User.instance.atomic.defenseCount == 0
                || home.App.Screen.Down<RecentAttacksPopupWindowCtrl>() is not null, "who was here");
        }
        while (!Buttons().Exists(static item => item.Revenge.Active));
        home.Do("wait 0.5; click HIT BACK; wait 1");
        if (home.Shows("Your Shield Is Active")) home.Do("click Yes, Attack");
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null && TransitionWindowCtrl.instance is null, "his hood");
        Assert.Equal(AttackInfo.AttackType.AttackBack, SceneController.instance!.attackHelper.attackInfo.attackType);

        List<RecentAttacksPopupWindowItemCtrl> Buttons() => home.App.Screen.All<RecentAttacksPopupWindowItemCtrl>();
    }

    /// <summary>Restarts the game some hours later until the player has been raided.</summary>
    static Home ComeBackToRuins()
    {
        Home home = new(start: "month");
        home.PlayToHood();
        for (int night = 0; User.instance.atomic.defenseCount == 0; night++)
        {
            Assert.InRange(night, 0, 12);
            home.Do("later 9h");
            home.PlayToHood();
        }
        return home;
    }
}
