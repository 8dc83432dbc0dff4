using Catalogue;

namespace Game;

public sealed partial class SI_IOHelper
{
    /// <summary>Assigns a free unit of this kind to the building.</summary>
    public void AssignNewUnit(Items.ItemConf unitConf)
    {
        Analytics.instance.Track("scene_action",
            new() { ["action"] = "assign_unit", ["item_name"] = parent.itemConf!.name, ["unit_name"] = unitConf.name });
        var arriving = parent.assignmentHelper!.Arriving;
        arriving.Add(unitConf);
        DoAction(new() { [HoodAction.Code] = HoodAction.SendGuard, ["iid"] = unitConf.itemId },
            _ => arriving.Remove(unitConf), isInstantApi: true);
    }

    /// <summary>Sends a guard of this kind back to its camp.</summary>
    /// <param name="callback">Called when the server has answered.</param>
    public void UnAssignNewUnit(Items.ItemConf unitConf, Action? callback = null)
    {
        Analytics.instance.Track("scene_action",
            new() { ["type"] = "unassign_unit", ["item_name"] = parent.itemConf!.name, ["unit_name"] = unitConf.name });
        DoAction(new() { [HoodAction.Code] = HoodAction.RecallGuard, ["iid"] = unitConf.itemId },
            _ => callback?.Invoke(), isInstantApi: true);
    }
}
