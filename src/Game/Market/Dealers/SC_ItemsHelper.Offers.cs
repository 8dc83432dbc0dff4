using Catalogue;

namespace Game;

/// <summary>Places offers in the player's own hood: dealers who walk around, and things to pick up, which have fixed places.</summary>
public sealed partial class SC_ItemsHelper
{
    /// <summary>Returns the offer that belongs to an item in the hood; null if it has none.</summary>
    public static Items.ItemConf? OfferOf(SceneItemBaseCtrl item) => Items.instance.GetItem(Util.GetInt(item.data, ["ofid"]));

    /// <summary>Called when the hood has been loaded.</summary>
    public void PopulateOffers()
    {
        if (parent.sceneMode != SceneModes.Play) return;
        foreach (var (offer, find) in Placed(Offers.instance.GetSceneOffers()))
            AddSceneItem(Record(offer, find), $"{find.sceneItemInfo.classTypeStr}{find.itemId}", null)?.uiHelper.RefreshStatus();
        foreach (var (offer, dealer) in Placed(Offers.instance.GetSceneDealOfferItems()))
        {
            var (dice, first, last) = (parent.App.Dice, SI_AIHelper.PLAYABLE_AREA_MIN, SI_AIHelper.PLAYABLE_AREA_MAX);
            var place = GetPrefSpawnPoint(dealer, ((int)dice.Between(first.X, last.X), (int)dice.Between(first.Z, last.Z)));
            var record = Record(offer, dealer);
            (record["x"], record["z"]) = ((int)place.X, (int)place.Z);
            AddSceneItem(record, null, null);
        }
    }

    static IEnumerable<(Items.ItemConf Offer, Items.ItemConf Item)> Placed(IEnumerable<Items.ItemConf> offers) =>
        from offer in offers.ToArray()
        from item in Items.instance.GetItems(offer.data["C"]?["sci"])
        select (offer, item);

    static Json Record(Items.ItemConf offer, Items.ItemConf item) => new() { ["i"] = item.itemId, ["ofid"] = offer.itemId };
}
