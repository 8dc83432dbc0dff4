using Catalogue;

namespace Server;

/// <summary>Sells time for diamonds.</summary>
static class SpeedUpPurchase
{
    public static void Pay(SceneAction action, long seconds)
    {
        int diamonds = action.Items.GetSpeedUpCost(seconds, action.Facts);
        action.Player.PayDiamonds(diamonds);
        // the price, and the change of the balance for the client's statistics
        action.GetSection(ReplySection.SpedUp)[action.Instance] =
            new Json { [Stat.SpecialCash] = diamonds, [Trade.Gains] = new Json { [Stat.SpecialCash] = -diamonds } };
    }

    /// <summary>
    /// Returns a start time at which something that takes this long is already
    /// finished. Includes an additional second, because the client's clock may be slow.
    /// </summary>
    public static long GetStartTime(SceneAction action, long seconds) => action.Now - seconds - 1;
}
