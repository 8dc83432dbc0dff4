using Catalogue;

namespace Server;

static class Builders
{
    /// <summary>Checks whether enough builders are free. Levels that take no time need none.</summary>
    public static void Check(Items.ItemConf level, SceneAction action)
    {
        long needed = level.buildInfo.builderCountNeeded;
        if (needed == 0 || level.buildInfo.GetBuildTime(action.Items, action.Facts) == 0) return;
        Totals.Update(action.Player, action.Facts, action.Items, action.Now); // some builders may have become free
        if (action.Player.Stats[Stat.BuildersBusy] + needed > action.Player.Stats[Stat.Builders])
            throw new Refusal(Refused.CannotPay).With(Refused.Property, Stat.BuildersBusy);
    }
}
