/*
 * Reacts to health changes and to destroyed items. A fallen raider is only recorded, while a
 * fallen defender or building also adds to the totals in attackInfo and may yield loot through
 * TakeLoot. Both paths end with Changed, after the totals are updated, so that listeners read the
 * new values.
 */
using Catalogue;

namespace Game;

/// <summary>Handles the loss of units and buildings, and the loot.</summary>
public sealed partial class SC_AttackHelper
{
    /// <summary>Raised when a building with loot has been destroyed, with the part of the loot that does not burn.</summary>
    public Signal<SceneItemBaseCtrl, (long Cash, long Product)> Looted;

    public void OnSceneItemHealthUpdated(SceneItemBaseCtrl sceneItem)
    {
        if (sceneItem.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) Changed.Raise();
    }

    public void OnSceneItemDestroyed(SceneItemBaseCtrl sceneItem)
    {
        // Mines leave no event here and count neither as damage nor as loot.
        if (sceneItem.mineHelper is not null) return;
        if (IsRaider(sceneItem))
        {
            if (BeginEvent(FightEvent.RaiderFell))
            {
                _events.Add("id", sceneItem.instanceId).Add("i", Text(sceneItem.itemConf!.itemIdOrg)).Add("p", sceneItem.Node.Position);
                if (attackInfo.forcedEndAttackCalled) _events.Add("fe", 1);
                _events.End();
            }
            Changed.Raise();
            return;
        }
        bool walks = sceneItem.walkHelper is not null;
        if (BeginEvent(walks ? FightEvent.GuardFell : FightEvent.HouseFell))
            _events.Add("i", walks ? Text(sceneItem.itemConf!.itemIdOrg) : null).Add("id", sceneItem.instanceId).End();
        var info = sceneItem.itemConf!.sceneItemInfo;
        // Outside the BeginEvent condition, so the totals also grow when no event is recorded.
        attackInfo.hpDestroyed += FightScore.GetHealth(sceneItem.itemConf);
        attackInfo.townCenterDestroyed |= info.classType == Items.SceneItemInfoClassTypes.TownCenter;
        TakeLoot(sceneItem);
        Changed.Raise();
    }

    void TakeLoot(SceneItemBaseCtrl house)
    {
        long cash = house.stats?.cashLootable ?? 0, product = house.stats?.productLootable ?? 0;
        // Without loot, Looted is not raised either.
        if (cash + product <= 0) return;
        // The totals take the full loot, so they must be updated before the burn rate is applied
        // to the local amounts.
        attackInfo.cashLooted += cash;
        attackInfo.productLooted += product;
        (cash, product) = (attackInfo.EvalBurnRate(cash), attackInfo.EvalBurnRate(product)); // the attacker does not get what burns
        List<string> lines = [];
        if (cash > 0) lines.Add($"<color=#72FF00>CASH +{Texts.Number(cash)}</color>");
        if (product > 0) lines.Add($"<color=#E08AFF>PRODUCT +{Texts.Number(product)}</color>");
        // If everything burns, there is no text or sound, but Looted is still raised with zeros.
        if (lines.Count > 0)
        {
            house.uiHelper.ShowFlier(string.Join('\n', lines));
            // without a position, because the falling house would drown it
            SoundController.instance.PlaySceneSound(cash > 0 ? "COLLECT_CASH" : "COLLECT_PRODUCT", null);
        }
        Looted.Raise(house, (cash, product));
    }
}
