using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Action that heals a boss immediately. Without it, bosses need some time after a fight.</summary>
sealed class Healing : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions) => actions[HoodAction.HealBoss] = HealAtOnce;

    static void HealAtOnce(SceneAction action)
    {
        string boss = action.Number("bsiid").ToString(CultureInfo.InvariantCulture);
        long well = action.Player.Bosses[boss];
        if (well > action.Now) SpeedUpPurchase.Pay(action, well - action.Now);
        action.Player.Bosses.Remove(boss);
        action.GetSection(ReplySection.Bosses)[boss] = new Json { ["rgt"] = Items.SceneItemConf.FullHealth };
    }
}
