/*
 * Runs research in the buildings of a hood, at most one at a time in each. AddTo registers the
 * handlers, and the state lives in the scene item: Research holds the id, ResearchBegan the start
 * and Paid the price. Start fills these, Cancel and Finish empty them through Set, and SpeedUp
 * only moves the start. No timer runs: Remaining works from the stored start and the current time,
 * and a level counts only once Finish has written it to Facts.Researches.
 */
using System.Globalization;
using Catalogue;

namespace Server;

sealed class Researching : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.Research] = Start;
        actions[HoodAction.CancelResearch] = Cancel;
        actions[HoodAction.SpeedUpResearch] = SpeedUp;
        actions[HoodAction.FinishResearch] = Finish;
    }

    static void Start(SceneAction action)
    {
        var (items, facts) = (action.Items, action.Facts);
        if (items.GetItem(action.Number("i")) is not { } told) throw new Refusal(Refused.WrongResearch);
        // The client can also send the id of the unit.
        if ((told.researchInfo is null ? told.linkedResearchConf : told) is not { } any) throw new Refusal(Refused.WrongResearch);
        // The number of levels already reached is also the index of the next one. With three
        // masteries, 2 selects the last and 3 is refused.
        int done = Items.GetResearchMasteryLevel(any.itemId, facts);
        if (done >= any.masteries.Count) throw new Refusal(Refused.WrongResearch);
        if (action.Item.Research != "") throw new Refusal(Refused.ResearchingAlready);
        if (action.Item.NextLevel >= 0) throw new Refusal(Refused.WorkshopNotReady);
        string id = any.itemId.ToString(CultureInfo.InvariantCulture);
        // Another building may already be working on the same id, and both would lead to the same
        // level.
        if (action.Player.Hood.Any(row => row.Value.Research == id)) throw new Refusal(Refused.ResearchingAlready);

        var level = any.masteries[done];
        Requirements.Check(items.EvalItemBuildRequirements(level, facts, action.HoodItem));
        var price = items.GetPrice(level, facts);
        action.Player.Pay(price);
        action.Player.Stats[Stat.ResearchesBegun]++;
        Set(action, id, action.Now);
        // Keeps the amount charged, so that Cancel returns exactly this even if the price differs
        // by then.
        action.Item = action.Item with { Paid = price };
    }

    static void Cancel(SceneAction action)
    {
        var level = Current(action) ?? throw new Refusal(Refused.NotResearching);
        if (Remaining(action, level) == 0) throw new Refusal(Refused.ResearchOver);
        DailyTasks.Uncount(action.Player, Stat.ResearchesBegun);
        // Must come before Set, which clears Paid. Without a stored amount, the price is worked
        // out anew.
        action.Player.Refund(action.Item.Paid ?? action.Items.GetPrice(level, action.Facts));
        Set(action, "", 0);
    }

    static void SpeedUp(SceneAction action)
    {
        var level = Current(action) ?? throw new Refusal(Refused.NotResearching);
        long seconds = Remaining(action, level);
        if (seconds == 0) throw new Refusal(Refused.ResearchOver);
        SpeedUpPurchase.Pay(action, seconds);
        // Paid is kept because the id is not empty. The level still waits for Finish.
        Set(action, action.Item.Research, SpeedUpPurchase.GetStartTime(action, level.buildInfo.buildTime));
    }

    /// <summary>
    /// The client requests this when the time is over, and repeats the request
    /// until it receives a reply. Only the first request has an effect.
    /// </summary>
    static void Finish(SceneAction action)
    {
        if (Current(action) is { } level)
        {
            if (Remaining(action, level) > 0) throw new Refusal(Refused.ResearchNotFound);
            string id = action.Item.Research;
            action.Facts.Researches[id] = level.masteryLevel + 1;
            action.Player.AddExperience(level.buildInfo.xp, action.Reply);
            action.GetSection(ReplySection.Researches)[id] = level.masteryLevel + 1;
        }
        // Runs even if nothing is being researched, so that a repeated request gets a normal
        // reply.
        Set(action, "", 0);
    }

    /// <summary>Returns the level that is being researched, or null.</summary>
    static Items.ItemConf? Current(SceneAction action) =>
        action.Item.Research is not "" and var id && action.Items.GetItem(int.Parse(id, CultureInfo.InvariantCulture)) is { } research
            ? research.AtLevel(Items.GetResearchMasteryLevel(research.itemId, action.Facts)) : null;

    static long Remaining(SceneAction action, Items.ItemConf level) =>
        Items.GetTimeRemaining(action.Item.ResearchBegan, level.buildInfo.buildTime, action.Now);

    static void Set(SceneAction action, string research, long began)
    {
        // Must be read before the item is replaced: when research ends, the reply names the one
        // that has just ended.
        action.Reply[ReplySection.ResearchState] = research != "" ? research : action.Item.Research;
        if (action.Item.Research != research || action.Item.ResearchBegan != began)
            action.Item = action.Item with { Research = research, ResearchBegan = began, Paid = research == "" ? null : action.Item.Paid };
        action.Tell(action.Instance, ThingField.Research, ThingField.ResearchBegan);
    }
}
