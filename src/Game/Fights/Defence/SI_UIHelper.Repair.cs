namespace Game;

public sealed partial class SI_UIHelper
{
    SIC_RepairProgressCtrl? _repairProgress;

    /// <summary>Starts or cancels the repair of the ruin.</summary>
    public void ShowRepairProgress(bool show) => SetVisible(ref _repairProgress, show, Templates.SIC_RepairProgress);
}
