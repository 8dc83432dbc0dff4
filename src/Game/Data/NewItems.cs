using Catalogue;

namespace Game;

/// <summary>
/// Finds out which items to mark as new. This applies to recently released items that the player's
/// mansion level already allows. Opening an item removes the mark, which is remembered on this device.
/// </summary>
public static class NewItems
{
    extension(Items.ItemConf item)
    {
        public bool IsNew => item.isNew && item.IsUnlocked && !Items.IsValidityExpired(item, (long)User.instance.Now())
            && LocalStore.instance.GetUserData(item.SeenKey, "0") != "1";

        /// <param name="status">False when the player has opened the item.</param>
        public void SetNew(bool status) => LocalStore.instance.SetUserData(item.SeenKey, status ? "0" : "1");

        bool IsUnlocked => ((IPlayerFacts)User.instance).GetInstance("tc") is not { Conf: var mansion }
            || Items.instance.FindTownCenterMasteryForUnlock(item.itemId) <= mansion.masteryLevel;

        string SeenKey => $"intro:{(item.itemIdOrg != 0 ? item.itemIdOrg : item.itemId)}"; // itemIdOrg is 0 for items without levels
    }

    extension(Items items)
    {
        /// <param name="data">Items of a list, such as a category of the shop.</param>
        /// <param name="checkIfAlreadyOwn">Ignores items that the player already has in the hood.</param>
        public bool HasNewItem(Json? data, bool checkIfAlreadyOwn = false) =>
            items.GetItems(data).Any(item => item.IsNew && !(checkIfAlreadyOwn && items.IsItemOwned(item.itemId)));

        public bool IsItemOwned(int itemID) => ((IPlayerFacts)User.instance).GetInstances(itemID).Any();
    }
}
