/*
 * Fills the guard widgets with fixed example content instead of the player's units. The isLong
 * flag picks the case: long names, high numbers and many cards if true, a small ordinary case if
 * false. The window sample has no content of its own and opens the real window for a scene item.
 */
namespace Game;

sealed class AssignWindowSample : Sample
{
    /// <summary>
    /// Needs a loaded scene that contains the item "tc"; the exclamation marks check nothing at run
    /// time.
    /// </summary>
    public override void Open(UIController hub) => hub.ShowSceneItemAssignWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!);
}

sealed class SceneItemPreviewAssignWidgetSample : Sample<SceneItemPreviewAssignWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewAssignWidgetCtrl made, bool isLong)
    {
        (made.Info.Text, made.Description.Text) = (isLong ? "13/13" : "2/3",
            "Anyone you post here guards the Laundromat. Tired bosses guard badly.");
        made.Power.Show(new("icon_defense_power", "Defense Power", isLong ? "+12,345" : "+60"));
        made.List.Columns = isLong ? 5 : 3;
        for (int i = 0; i < (isLong ? 13 : 3); i++)
        {
            var slot = Templates.GuardSlot.Create(made.List);
            if (isLong) slot.Node.Height = 84;
            slot.Picture.Sprite = Sprite.Named("shooter");
            // The short case fills slots 0 and 1 and passes null for slot 2, which shows it as
            // free and agrees with "2/3" above. The long case fills 13 slots for "13/13".
            slot.Show(isLong || i < 2 ? "Admiral Anchovy" : null, level: 10, isLong ? 3 : 1, isMaxed: isLong);
        }
    }
}

sealed class GuardSlotSample : Sample<GuardSlotCtrl>
{
    protected override void Fill(GuardSlotCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 118);
        made.Picture.Sprite = Sprite.Named("bruiser");
        made.Show(isLong ? "Admiral Anchovy" : "Slingshot", isLong ? 10 : 4, isLong ? 3 : 1, isMaxed: isLong);
    }
}

sealed class SceneItemAssignWidgetSample : Sample<SceneItemAssignWidgetCtrl>
{
    protected override void Fill(SceneItemAssignWidgetCtrl made, bool isLong)
    {
        made.List.Text = "ASSIGN UNITS";
        made.Nobody.Active = !isLong;
        // The condition includes isLong, so the short case creates no cards and shows Nobody
        // instead.
        for (int i = 0; isLong && i < 18; i++) Templates.SceneItemAssignWidgetItem.Create(made.List.Cards);
    }
}

sealed class SceneItemAssignWidgetItemSample : Sample<SceneItemAssignWidgetItemCtrl>
{
    protected override void Fill(SceneItemAssignWidgetItemCtrl made, bool isLong)
    {
        made.Picture.Sprite = Sprite.Named("bruiser");
        if (isLong) made.Show("Admiral Anchovy", 10, 104, 156, space: 3, isWelcome: false);
        else made.Show("Slingshot", 4, 0, 4, space: 1, isWelcome: true);
        made.New.Active = false;
    }
}
