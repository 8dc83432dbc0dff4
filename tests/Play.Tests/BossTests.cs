/*
 * Plays boss fights from the map to the result window and back home. Two tests use a player who
 * has beaten Madame Velour once, so that one more victory wins her. At home, a won boss waits in
 * the scene's list of pending rewards until the camera has shown her new home, and then speaks in
 * a message window. The other tests read the boss cards, where a gold edge marks the selected
 * boss.
 */
namespace Play.Tests;

public sealed class BossTests
{
    [Fact]
    public void A_boss_joins_the_player_after_being_defeated_twice()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3", bosses: new() { ["BOSS_2_FIGHT_L1"] = 1 }));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click ATTACK; wait 0.5; click BOSSES; wait 1; click FIGHT; wait 1");
        Assert.Contains("guest list", home.App.Screen.Down<BossIntroductionCtrl>()!.Words.Text);
        // Units can be dropped only when the attack controls are there and the transition no
        // longer covers them.
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null
            && TransitionWindowCtrl.instance is null, "the boss's hood");

        var scene = SceneController.instance!;
        // A second boss is added to the queue by hand, to check that both are presented one after
        // the other.
        scene.bossInfoHelper.pendingVisualizationBossRewards.Add(Items.instance.GetItemByName("BOSS_3_L1")!); // from the previous fight
        Json? result = null;
        // The handler must be attached before the units land, because the result is reported only
        // through this event.
        scene.attackHelper.ResultReceived += told => result = told;
        home.DropAllUnits(x: 25);
        home.PlayUntil(() => result is not null, "the end of the fight");
        Assert.True(result!["w"]!.Flag, $"{result}");
        home.Do("wait 1");
        Assert.Equal("MADAME VELOUR WORKS FOR YOU NOW", AttackResultWindowCtrl.instance!.Title!.Text);
        var crew = AttackResultWindowCtrl.instance.GetOptions<AttackResultWindowOptions>()!.Result.Crew;
        Assert.All(crew, look => Assert.Contains((look, "victory"), home.App.ForeseenBodies)); // preloaded, so that they appear in time

        home.Do("click HOME");
        home.PlayUntil(() => scene.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null, "home");
        int velour = Items.instance.GetItemByName("BOSS_2_L1")!.itemId;
        // The list becomes empty when the last boss has been presented, so the camera should now
        // be near Madame Velour.
        home.PlayUntil(() => scene.bossInfoHelper.pendingVisualizationBossRewards.Count == 0, "the way to her new home");
        home.Play(1.5f);
        Assert.Contains(scene.itemsHelper.GetSceneItems(),
            item => item.ItemID == velour && CameraController.instance!.IsPointInCameraView(item.GetPosition()));
        Assert.Equal("DOC BRINE", DealerMessageWindowCtrl.instance!.CharacterNameLeft.Text); // each boss says a few words
        home.Do("click FullScreenButton");
        // Closing the first boss's words must bring up those of the second.
        home.PlayUntil(static () => DealerMessageWindowCtrl.instance?.CharacterNameLeft.Text == "MADAME VELOUR", "her words");
        home.Do("wait 0.5; click FullScreenButton; wait 0.5; click ATTACK; wait 0.5; click BOSSES; wait 0.5");
        Assert.Equal("Biggie B", FindSelectedBoss(home)); // the next one, not the one who was just beaten
        var card = home.App.Screen.All<BossListWidgetMapViewItemCtrl>().First(static card => card.Name.Text == "Madame Velour");
        Assert.Equal(("LEVEL 12", true), (card.Locked.Text, card.Glow.Active)); // the next round is locked, but the boss is already known
    }

    [Fact]
    public void A_boss_won_in_an_interrupted_fight_introduces_herself_at_home()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3", bosses: new() { ["BOSS_2_FIGHT_L1"] = 1 }));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("attack BOSS_2_FIGHT_L2");
        home.DropAllUnits(x: 25);
        var fight = SceneController.instance!.attackHelper;
        // The fight has to be over and its events sent before the game is killed. Otherwise the
        // server's record would lack the end of the fight.
        home.PlayUntil(() => fight.IsOver && fight.UnsentEvents == "[]", "the end of the record");
        home.Restart(kills: true);
        home.PlayToHood();
        home.PlayUntil(() => home.Shows("WENT ON WITHOUT YOU"), "how it ended");
        home.Do("wait 1; click HOME");
        var joining = SceneController.instance!.bossInfoHelper.pendingVisualizationBossRewards;
        // The empty list shows that the boss has been presented. Her words are still to come, so a
        // window opened now has to hold them back.
        home.PlayUntil(() => joining.Count == 0, "the way to her home");
        home.Do("click BUILD; wait 3");
        Assert.Null(DealerMessageWindowCtrl.instance); // her words wait until the player has closed the window
        home.Do("key Escape");
        home.PlayUntil(static () => DealerMessageWindowCtrl.instance?.CharacterNameLeft.Text == "MADAME VELOUR", "her words");
    }

    [Fact]
    public void Retrying_a_lost_boss_fight_selects_the_same_boss()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack BOSS_6_FIGHT_L1; wait 8");
        var fight = SceneController.instance!.attackHelper;
        // A single unit and a forced end make sure that the fight is lost.
        fight.DropUnitToScene(new(26, 0, 2));
        fight.OnForceEndAttack("force");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 1; click TRY AGAIN; wait 1");
        Assert.Equal("Admiral Anchovy", FindSelectedBoss(home));
    }

    [Fact]
    public void The_card_of_a_boss_changes_when_the_boss_has_rested()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        int fight = Items.instance.GetItemByName("BOSS_6_FIGHT_L1")!.itemId;
        // The boss rests for another 4 seconds. The card is checked after about 1.5 seconds and
        // again 5 seconds later, so it must change while the window is open.
        User.instance.bossFights.GetBossFightInfo(fight).UpdateData(new() { ["eta"] = (long)User.instance.Now() + 4 });
        home.Do("click ATTACK; wait 0.5; click BOSSES; wait 1");
        var card = home.App.Screen.All<BossListWidgetMapViewItemCtrl>().Single(static card => card.Name.Text == "Admiral Anchovy");
        Assert.Equal((true, false), (card.Locked.Active, card.Node.Frame == Styles.ItemCard.Frame));
        home.Do("wait 5");
        Assert.Equal((false, true), (card.Locked.Active, card.Node.Frame == Styles.ItemCard.Frame));
    }

    /// <summary>
    /// Returns null if no card has a gold edge, and fails if several have one, because one boss at
    /// most may be selected.
    /// </summary>
    static string? FindSelectedBoss(Home home) =>
        home.App.Screen.All<BossListWidgetMapViewItemCtrl>().SingleOrDefault(static card => card.Node.Frame!.Edge == Hue.Gold)?.Name.Text;
}
