/*
 * Fills the options window with a short and a long set of fixed texts and buttons, while Open
 * shows the real window for an item of the running hood.
 */
namespace Game;

sealed class SceneItemOptionsWindowSample : Sample<SceneItemOptionsWindowCtrl>
{
    protected override void Fill(SceneItemOptionsWindowCtrl made, bool isLong)
    {
        (made.Level.Text, made.OptionsTitle.Text) = isLong ? ("10", "SECOND NATIONAL BANK") : ("7", "ZOVOR'S PUB");
        (made.OptionsTitleExtra.Active, made.OptionsWarning.Active) = (isLong, isLong);
        made.OptionsTitleExtra.Text = "Assign Capacity (1/1)";
        made.OptionsWarning.Text = "Upgrade Available:  Unlocks with Level-10 'Mansion'";
        // Five buttons in the long case, two in the short one; their click does nothing.
        for (int i = 0; i < (isLong ? 5 : 2); i++)
            Templates.OptionButton.Create(made.Buttons).Show(new("info", "icon_info", "INFO", static () => { }));
    }

    public override void Open(UIController hub) =>
        hub.ShowSceneItemOptionsWindow(SceneController.instance!.itemsHelper.GetSceneItem("pub01")!);
}
