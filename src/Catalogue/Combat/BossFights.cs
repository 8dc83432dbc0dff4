namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Boss who joins the player after a victory in this round; null for most rounds.</summary>
    public ItemConf? GetJoiningBoss(ItemConf round) =>
        Find(round.Section("OM"), "dbrwu") is { } boss && boss.sceneItemInfo.rewardingBossFightConf == round ? boss : null;
}
