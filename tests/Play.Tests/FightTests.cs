namespace Play.Tests;

public sealed class FightTests
{
    [Fact]
    public void A_raid_is_fought_judged_and_booked()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        var attack = SceneController.instance!.attackHelper;
        string foe = "";
        IO.Api("attack/get_random_list", new() { ["f"] = "0" }, reply => foe = reply.json!["list"]![0]!.Text!, IORequestOptions.Signed);
        home.PlayUntil(() => foe != "", "rivals");
        var (cash, units) = (User.instance.stats.cash, SceneController.instance.unitsHelper.GetAllUnitCounts());
        home.Do($"attack {foe}");
        Assert.Contains(SceneController.instance.itemsHelper.GetSceneItems(), HasLoot);

        Json? result = null;
        attack.Judged += told => result = told;
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false).ToArray())
        {
            attack.SetSelectedUnitConf(Catalogue.Items.instance.GetItem(unit)!.masteries.First(level => level.itemIdOrg == unit));
            for (int i = 0; i < count; i++) attack.DropUnitToScene(new(25, 0, i % 20 - 10));
        }
        Assert.True(attack.GetDroppedUnitsCount(-1) > 20);
        home.PlayUntil(() => result is not null, "the end of the fight");

        var info = attack.attackInfo;
        Assert.Equal((Util.GetInt(result, ["dmp"]), true), (Catalogue.Spoils.GetDamage(info.hpDestroyed, info.hpAvailable), info.hpDestroyed > 0));
        Assert.Equal(cash + info.EvalBurnRate(info.cashLooted), User.instance.stats.cash);
        Assert.Equal(info.EvalBurnRate(info.cashLooted), Util.GetLong(result, ["dbup", "c"]));
        Assert.True(SceneController.instance.unitsHelper.GetAllUnitCounts().Values.Sum() < units.Values.Sum());

        // What is worth a raid is seen before the house.
        static bool HasLoot(SceneItemBaseCtrl house) => house is { storageHelper: not null, stats: { cashLootable: > 0 } or { productLootable: > 0 } } && house.renderHelper.GetRenderPlane(2) is { Node.ActiveInTree: true };
    }

    [Fact]
    public void The_camera_gives_way_while_the_crew_arrives_and_the_time_to_look_round_begins_then()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1.5");
        var (camera, info) = (CameraController.instance!, SceneController.instance!.attackHelper.attackInfo);
        Assert.Equal(Catalogue.Items.instance.longestLook, info.GetWaitTimeRemaining());
        home.Do("drag 150 60 600 300; wait 2");
        var (middle, zoom) = (camera.Middle, camera.GetCameraZoomFactor());
        home.Play(8);
        Assert.Equal((middle, zoom), (camera.Middle, camera.GetCameraZoomFactor()));
    }

    [Fact]
    public void The_boss_who_is_led_wears_gold_and_so_does_his_target_until_he_is_there()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var (scene, attack) = (SceneController.instance!, SceneController.instance!.attackHelper);
        var units = attack.GetUnitCounts(isClan: false).Keys.Select(static id => Catalogue.Items.instance.GetItem(id)!.masteries.First(level => level.itemIdOrg == id)).ToLookup(static unit => unit.sceneItemInfo.classType);
        attack.SetSelectedUnitConf(units[Catalogue.Items.SceneItemInfoClassTypes.Boss].First());
        var boss = attack.DropUnitToScene(new(26, 0, 2))!;
        Assert.Equal(SI_RenderHelper.Led, boss.renderHelper.Thing!.Ring);

        var mansion = scene.itemsHelper.GetSceneItem("tc")!;
        boss.aiHelper.ReTargetToNextOpponent(mansion, mansion.GetTransformCenterPoint());
        home.Play(0.1f);
        Assert.Equal((mansion, true), (boss.aiHelper.Order?.Target, IsMarked()));
        home.PlayUntil(() => boss.aiHelper.GetDestroyTarget() is not null || boss.isDestroyed, "the boss at work");
        home.Play(0.1f);
        Assert.Equal((null, false), (boss.aiHelper.Order, IsMarked()));

        attack.SetSelectedUnitConf(units[Catalogue.Items.SceneItemInfoClassTypes.Merc].First());
        Assert.NotEqual(SI_RenderHelper.Led, boss.renderHelper.Thing!.Ring);

        bool IsMarked()
        {
            foreach (var marks in home.App.Scene.Marks) if (marks.All.Exists(static mark => mark.Color == SI_RenderHelper.Led)) return true;
            return false;
        }
    }
}
