using Catalogue;

namespace Server;

/// <summary>Time that is bought with diamonds.</summary>
static class Hurry
{
    public static void Pay(SceneAction action, long seconds)
    {
        int diamonds = action.Items.GetSpeedUpCost(seconds, action.Facts);
        action.Player.PayDiamonds(diamonds);
        // what it has cost, and for the books what that has done to his diamonds
        action.Part(ReplySection.SpedUp)[action.Instance] =
            new Json { [Stat.SpecialCash] = diamonds, [Trade.Gains] = new Json { [Stat.SpecialCash] = -diamonds } };
    }

    /// <summary>When something of so many seconds has begun that is over for the player, too: his clock is up to a second late.</summary>
    public static long BeganFor(SceneAction action, long seconds) => action.Now - seconds - 1;
}
