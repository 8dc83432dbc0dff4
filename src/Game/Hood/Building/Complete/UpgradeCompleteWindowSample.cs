/*
 * Fills the upgrade window and its stat rows with fixed texts, short or long depending on isLong.
 * The window creates its rows from a template and passes them to the row sample's Show, so both
 * samples use the same stat data.
 */
namespace Game;

sealed class UpgradeCompleteWindowSample : Sample<UpgradeCompleteWindowCtrl>
{
    protected override void Fill(UpgradeCompleteWindowCtrl made, bool isLong)
    {
        (made.TitleText.Text, made.ItemName.Text, made.Level.Text, made.Header.Text) =
            ("UPGRADED!", isLong ? "SECOND NATIONAL BANK" : "CASINO", isLong ? "10" : "5", "STATS");
        for (int i = 0; i < (isLong ? 4 : 2); i++)
            UpgradeCompleteWidgetItemSample.Show(Templates.UpgradeCompleteWidgetItem.Create(made.DataList), isLong);
    }

    /// <summary>
    /// Needs a loaded scene that contains the item "tc", because a null scene or item throws here.
    /// </summary>
    public override void Open(UIController hub) =>
        hub.ShowSceneItemUpgradeCompleteWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!.itemConf!);
}

sealed class UpgradeCompleteWidgetItemSample : Sample<UpgradeCompleteWidgetItemCtrl>
{
    protected override void Fill(UpgradeCompleteWidgetItemCtrl made, bool isLong)
    {
        // Only a row shown alone gets this width, as rows in the window's list bypass Fill.
        SetStandaloneWidth(made, 340);
        Show(made, isLong);
    }

    public static void Show(UpgradeCompleteWidgetItemCtrl made, bool isLong) =>
        made.Show(isLong ? new SceneItemInfoStatItemOptions("icon_train_camp_space", "Training Queue Space", "1,234,567", "+123,456")
            : new SceneItemInfoStatItemOptions("icon_income", "Income", "18,000", "+4,000"));
}
