using Catalogue;

namespace Game;

public sealed partial class SI_IOHelper
{
    /// <summary>One who is free comes to guard the building.</summary>
    public void AssignNewUnit(Items.ItemConf unitConf)
    {
        Analytics.instance.Track("scene_action",
            new() { ["action"] = "assign_unit", ["item_name"] = parent.itemConf!.name, ["unit_name"] = unitConf.name });
        DoAction(new() { [HoodAction.Code] = HoodAction.SendGuard, ["iid"] = unitConf.itemId }, isInstantApi: true);
    }

    /// <summary>One goes back to his camp.</summary>
    public void UnAssignNewUnit(Items.ItemConf unitConf)
    {
        Analytics.instance.Track("scene_action",
            new() { ["type"] = "unassign_unit", ["item_name"] = parent.itemConf!.name, ["unit_name"] = unitConf.name });
        DoAction(new() { [HoodAction.Code] = HoodAction.RecallGuard, ["iid"] = unitConf.itemId }, isInstantApi: true);
    }
}
