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
    /// Maximum number of seconds by which the client's clock may be slow. Its time
    /// comes from the reply to the sign-in: in whole seconds, and late by the time that this reply took.
    /// </summary>
    const long MaxClockDelay = 4;

    /// <summary>Returns a start time at which something that takes this long is already finished, also by the client's clock.</summary>
    public static long GetStartTime(SceneAction action, long seconds) => action.Now - seconds - MaxClockDelay;
}
