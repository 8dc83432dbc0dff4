namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_RepairProgressCtrl? _repairProgress;

    /// <summary>The ruin becomes a house again.</summary>
    public void ShowRepairProgress(bool show) => Switch(ref _repairProgress, show, Templates.SIC_RepairProgress);
}
