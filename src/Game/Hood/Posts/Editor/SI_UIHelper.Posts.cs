namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_AssignedCountCtrl? _assignedCount;

    /// <summary>Shows how many places for guards are taken.</summary>
    public void ShowAssignCount(bool show)
    {
        SetVisible(ref _assignedCount, show, Templates.SIC_AssignedCount);
        _assignedCount?.Show(item.assignmentHelper!.GetTotalAssignedSpaceUsed(), item.itemConf!.sceneItemInfo.assignCapacity);
    }
}
