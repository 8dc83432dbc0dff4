using Catalogue;

namespace Server;

/// <summary>Actions that start, speed up, finish and cancel the construction of buildings and their upgrades.</summary>
sealed class Constructing : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.Upgrade] = Upgrade;
        actions[HoodAction.UpgradeAtOnce] = UpgradeAtOnce;
        actions[HoodAction.FinishLevel] = Finish;
        actions[HoodAction.SpeedUpLevel] = SpeedUp;
        actions[HoodAction.CancelLevel] = GiveUp;
    }

    static void Upgrade(SceneAction action)
    {
        var level = NextLevel(action);
        Requirements.Check(action.Items.EvalItemBuildRequirements(level, action.Facts, action.HoodItem, isBuild: false));
        Builders.Check(level, action);
        Begin(action, action.Now, action.Items.GetPrice(level, action.Facts));
    }

    /// <summary>Pays with diamonds for missing resources and for the time. The client then finishes the level as usual.</summary>
    static void UpgradeAtOnce(SceneAction action)
    {
        var (player, level) = (action.Player, NextLevel(action));
        Requirements.Check(action.Items.EvalItemBuildRequirements(level,
            action.Facts, action.HoodItem, isBuild: false, checkResources: false));
        var upgrade = action.Items.GetQuickUpgrade(level, action.Facts);
        player.PayDiamonds(upgrade.TotalCost);
        player.Stats[Stat.Cash] += upgrade.Cash?.Amount ?? 0;
        player.Stats[Stat.Product] += upgrade.Product?.Amount ?? 0;
        Begin(action, SpeedUpPurchase.GetStartTime(action, upgrade.Seconds), action.Items.GetPrice(level, action.Facts));
    }

    static Items.ItemConf NextLevel(SceneAction action)
    {
        if (action.Item.NextLevel >= 0) throw new Refusal(Refused.NotBuilt);
        return action.Item.Level + 1 < action.Conf.masteries.Count
            ? action.Conf.masteries[action.Item.Level + 1] : throw new Refusal(Refused.BuiltAlready);
    }

    static void Begin(SceneAction action, long when, Price price)
    {
        action.Player.Pay(price);
        if (action.Conf.AtLevel(action.Item.Level + 1).buildInfo.buildTime == 0)
        {
            FinishLevel(action, action.Item.Level + 1); // fences need no time
            action.Tell(action.Instance, ThingField.Level, ThingField.NextLevel);
            return;
        }
        action.Item = action.Item with { NextLevel = action.Item.Level + 1, BuildBegan = when, Paid = price };
        action.Player.Stats[Stat.BuildsBegun]++;
        action.Tell(action.Instance, ThingField.NextLevel, ThingField.BuildBegan);
    }

    /// <summary>
    /// The client requests this when the time is over, and repeats the request
    /// until it receives a reply. Only the first request has an effect.
    /// </summary>
    static void Finish(SceneAction action)
    {
        if (action.Item.NextLevel >= 0)
        {
            if (Building.IsRunning(action.Item, action.Facts, action.Items, action.Now)) throw new Refusal(Refused.StillBuilding);
            long xp = FinishLevel(action, action.Item.NextLevel);
            action.Reply[ReplySection.Built] = new Json { [Trade.Gains] = new Json { [Stat.Xp] = xp } };
        }
        action.Tell(action.Instance, ThingField.Level, ThingField.NextLevel);
        action.Reply[ReplySection.BuildingReady] = 1;
    }

    /// <summary>Sets the new level.</summary>
    /// <returns>Experience that the player has gained.</returns>
    static long FinishLevel(SceneAction action, int level)
    {
        action.Item = action.Item with { Level = level, NextLevel = -1, BuildBegan = 0, Paid = null };
        long xp = action.Conf.buildInfo.xp;
        action.Player.AddExperience(xp, action.Reply);
        return xp;
    }

    /// <summary>Finishes the construction for diamonds. If it has ended meanwhile, the player does not pay.</summary>
    static void SpeedUp(SceneAction action)
    {
        if (action.Item.NextLevel < 0) throw new Refusal(Refused.NotBuilding);
        if (Building.IsRunning(action.Item, action.Facts, action.Items, action.Now))
        {
            long seconds = Building.Level(action.Item, action.Items).buildInfo.GetBuildTime(action.Items, action.Facts);
            SpeedUpPurchase.Pay(action, Items.GetTimeRemaining(action.Item.BuildBegan, seconds, action.Now));
            action.Item = action.Item with { BuildBegan = SpeedUpPurchase.GetStartTime(action, seconds) };
        }
        action.Tell(action.Instance, ThingField.NextLevel, ThingField.BuildBegan);
    }

    /// <summary>Cancels the construction and refunds its price. A building that was never finished is removed.</summary>
    static void GiveUp(SceneAction action)
    {
        if (!Building.IsRunning(action.Item, action.Facts, action.Items, action.Now)) throw new Refusal(Refused.NotBuilding);
        var (paid, level) = (action.Item.Paid, Building.Level(action.Item, action.Items));
        if (action.Item.IsFirstBuild)
        {
            action.Player.Hood.Remove(action.Instance);
            action.Tell(action.Instance, new Json { ["_r"] = 1 });
        }
        else
        {
            action.Item = action.Item with { NextLevel = -1, BuildBegan = 0, Paid = null };
            action.Tell(action.Instance, ThingField.NextLevel);
        }
        DailyTasks.Uncount(action.Player, Stat.BuildsBegun);
        action.Player.Refund(paid ?? action.Items.GetPrice(level, action.Facts)); // after the removal, the price is the same as it was
    }
}
