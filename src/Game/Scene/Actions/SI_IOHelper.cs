using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Sends actions of a single item to the server.</summary>
public sealed partial class SI_IOHelper(SceneItemBaseCtrl parent)
{
    /// <summary>Sends an action of this item.</summary>
    /// <param name="actionParams">Parameters of the action. The object is modified.</param>
    public void DoAction(Json actionParams, Action<IOResponse>? callback = null, bool isInstantApi = false)
    {
        actionParams["__parent_iid"] = parent.itemConf!.itemIdOrg.ToString(CultureInfo.InvariantCulture);
        SceneController.instance!.ioHelper.DoActionBatched(parent.instanceId, actionParams, callback, isInstantApi);
    }

    /// <summary>Saves the item's position on the server.</summary>
    public void SaveInstance(Action<IOResponse>? callback = null)
    {
        var place = SerializeData();
        place[HoodAction.Code] = HoodAction.Place;
        DoAction(place, callback, isInstantApi: true);
    }

    public Json SerializeData()
    {
        var at = parent.GetPosition();
        return new()
        {
            [ThingField.Item] = parent.itemConf!.itemId.ToString(CultureInfo.InvariantCulture), ["x"] = (int)at.X, ["z"] = (int)at.Z,
        };
    }
}
