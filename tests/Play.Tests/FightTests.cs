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
}
