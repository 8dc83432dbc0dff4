using Catalogue;

namespace Server;

/// <summary>Action that changes nothing. Its reply contains all values that a lost reply to any other call may have contained.</summary>
sealed class Refreshing : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions) => actions[HoodAction.Refresh] = Refresh;

    static void Refresh(SceneAction action)
    {
        var (player, reply) = (action.Player, action.Reply);
        reply[ReplySection.Stats] = player.Stats.ToJson();
        reply[ReplySection.Info] = player.Info.ToJson();
        reply[ReplySection.Badges] = player.Badges.ToJson();
        reply[ReplySection.Offers] = player.Offers.ToJson();
        reply[ReplySection.Achievements] = player.Achievements.ToJson();
        reply[ReplySection.BossFights] = player.BossFights.ToJson();
        reply[ReplySection.Jobs] = player.Missions.ToJson();
        reply[ReplySection.Cities] = player.Cities.ToJson();
        reply[ReplySection.Squads] = player.Squads.ToJson();
        reply[ReplySection.Bosses] = HoodCalls.Bosses(player);
        reply[ReplySection.GainedXp] ??= new Json { [Stat.Xp] = 0 }; // the client checks whether the player has reached a new level
    }
}
