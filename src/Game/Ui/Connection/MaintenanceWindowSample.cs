/*
 * Opens the maintenance window, or fills it with a sample sentence that is repeated four times in
 * the long case.
 */
namespace Game;

sealed class MaintenanceWindowSample : Sample<MaintenanceWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowMaintenanceWindow();

    protected override void Fill(MaintenanceWindowCtrl made, bool isLong)
    {
        made.SetOptions(new MaintenanceWindowOptions());
        // Has to follow SetOptions, which writes the catalogue text into the same label.
        made.MaintenanceInfo.Text = string.Join(" ",
            Enumerable.Repeat("We are giving the city a new coat of paint. Please come back in a moment, and mind the wet benches.",
                isLong ? 4 : 1));
    }
}
