/*
 * Supplies example content for the guard editor, its strip of cards and the count sign, with
 * isLong choosing the fuller case. The editor sample activates either Sheet or HelpLine, as the
 * editor does on selection.
 */
namespace Game;

sealed class EditModeWindowAssignSample : Sample<EditModeWindowAssignCtrl>
{
    public override void Open(UIController hub) => hub.ShowEditModeAssignWindow();

    protected override void Fill(EditModeWindowAssignCtrl made, bool isLong)
    {
        (made.Building.Text, made.Total.Text) = isLong ? ("SMUGGLER'S BUOY", "1,234 of 1,234 are at work")
            : ("GUARDS", "20 of 45 are at work");
        (made.Sheet.Node.Active, made.HelpLine.Active) = (isLong, !isLong);
    }
}

sealed class AssignWindowBottomWidgetSample : Sample<AssignWindowBottomWidgetCtrl>
{
    protected override void Fill(AssignWindowBottomWidgetCtrl made, bool isLong)
    {
        for (int i = 0; i < (isLong ? 18 : 3); i++) Templates.SceneItemAssignWidgetItem.Create(made.Strip.Cards);
    }
}

sealed class SIC_AssignedCountSample : Sample<SIC_AssignedCountCtrl>
{
    /// <summary>
    /// 13 of 13 fails the used &lt; room test and gets #FF8A70; 1 of 3 passes and turns green.
    /// </summary>
    protected override void Fill(SIC_AssignedCountCtrl made, bool isLong) => made.Show(isLong ? 13 : 1, isLong ? 13 : 3);
}
