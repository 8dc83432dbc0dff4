using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Rewards for what a player has achieved.</summary>
sealed class AchievementCalls(Players players, GameContent authored) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes) => routes["achievements/collect"] = new(Access.Player, Collect);

    /// <summary>If the reward is not available, or was already taken, the reply contains none.</summary>
    void Collect(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (!int.TryParse(call["aid"], NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            || items.GetItem(id) is not { } level) return;
        string chain = level.itemId.ToString(CultureInfo.InvariantCulture);
        if (!items.CanTakeAchievement(level, player.Achievements[chain], new Facts(player, items))) return;
        player.Achievements[chain]++;
        var gains = level.data["OR"]?[Trade.Gains];
        player.Gain(gains, call.Reply);
        call.Reply[ReplySection.Achievement] = new Json { [Trade.Gains] = gains };
    }
}
