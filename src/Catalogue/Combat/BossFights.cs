namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Who works for the player as soon as he has won this round against him; null after most rounds.</summary>
    public ItemConf? GetJoiningBoss(ItemConf round) =>
        Find(round.Section("OM"), "dbrwu") is { } boss && boss.sceneItemInfo.rewardingBossFightConf == round ? boss : null;
}
