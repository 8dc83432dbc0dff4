using Catalogue;

namespace Game;

/// <summary>
/// What has just come out, as this player sees it: as soon as his mansion lets him have it. What he has looked at once is new no
/// longer; his device remembers that.
/// </summary>
public static class NewItems
{
    extension(Items.ItemConf item)
    {
        public bool IsNew => item.isNew && item.IsUnlocked && !Items.IsValidityExpired(item, (long)User.instance.Now())
            && LocalStore.instance.GetUserData(item.SeenKey, "0") != "1";

        /// <param name="status">False once the player has opened it.</param>
        public void SetNew(bool status) => LocalStore.instance.SetUserData(item.SeenKey, status ? "0" : "1");

        bool IsUnlocked => ((IPlayerFacts)User.instance).GetInstance("tc") is not { Conf: var mansion }
            || Items.instance.FindTownCenterMasteryForUnlock(item.itemId) <= mansion.masteryLevel;

        string SeenKey => $"intro:{(item.itemIdOrg != 0 ? item.itemIdOrg : item.itemId)}"; // only levels have an id besides the first
    }

    extension(Items items)
    {
        /// <param name="data">Of a list such as a market shelf.</param>
        /// <param name="checkIfAlreadyOwn">What stands in the player's hood does not count.</param>
        public bool HasNewItem(Json? data, bool checkIfAlreadyOwn = false) =>
            items.GetItems(data).Any(item => item.IsNew && !(checkIfAlreadyOwn && items.IsItemOwned(item.itemId)));

        public bool IsItemOwned(int itemID) => ((IPlayerFacts)User.instance).GetInstances(itemID).Any();
    }
}
