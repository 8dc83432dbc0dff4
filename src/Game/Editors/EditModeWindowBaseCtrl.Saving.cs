using Catalogue;

namespace Game;

/// <summary>Setting the layout active, which succeeds for the whole hood or not at all, and leaving the editor.</summary>
public sealed partial class EditModeWindowBaseCtrl
{
    /// <summary>
    /// Window ID of all questions that the editor asks, so that they close with it. One may be open when the server confirms a save.
    /// </summary>
    const string Questions = nameof(EditModeWindowBaseCtrl);

    /// <summary>The arrangement that was saved last, to detect unsaved changes. Null while the editor is loading.</summary>
    HashSet<string>? _savedArrangement;

    bool _exitConfirmShown;

    /// <summary>
    /// True while the player answers a question, sets the layout active or leaves the editor. No window should open then.
    /// </summary>
    public bool IsInUse => !ButtonDone.Interactable || TransitionWindowCtrl.instance is not null || SceneVisibility.HasQuestion;

    /// <summary>
    /// Describes the position of every item. Streets are described without their
    /// IDs, so that a street that was removed and laid again is no change.
    /// </summary>
    public static HashSet<string> DescribeArrangement() =>
    [
        .. Scene.itemsHelper.GetSceneItems().Where(HoodInventory.IsPartOfLayout)
            .Select(static item => $"{(item.roadHelper is null ? item.instanceId : "")} {item.ioHelper.SerializeData()}")
    ];

    /// <summary>Sets the arrangement that counts as saved.</summary>
    public void MarkAsSaved(HashSet<string> arrangement) => _savedArrangement = arrangement;

    public void OnClickButtonDone()
    {
        Scene.eventsHelper.SetSelectedItem(null); // puts down an item that is being moved
        if (Inventory.Things.Count > 0)
            UIController.instance!.Confirm("Oops!", "Please move all items from Inventory to base", ["Alright"], null);
        else Ask("Confirm", "Are you sure you want to set the current formation as your Active Layout?",
            ["Cancel", "Yes, Continue"], SetActive);
    }

    public override void OnClickCloseButton()
    {
        if (!_exitConfirmShown) AskToExit(BackToPlayMode);
    }

    /// <summary>
    /// Asks for confirmation if the player closes the game with unsaved
    /// changes. If the player closes it again instead of answering, it quits.
    /// </summary>
    bool AskBeforeEnd()
    {
        if (_exitConfirmShown || !HasChanged()) return false;
        AskToExit(App.Quit);
        return true;
    }

    bool HasChanged() => _savedArrangement?.SetEquals(DescribeArrangement()) == false;

    void AskToExit(Action exit)
    {
        _exitConfirmShown = true;
        const string Question =
            "Tip: Use 'SET AS ACTIVE' button to apply this layout as your Active Dova.\n\nAre you sure you want to exit Edit Mode? Changes will be lost!";
        UIController.instance!.Confirm("Exit Edit Mode?", Question, ["Cancel", "Yes, Exit Edit Mode"], answer =>
        {
            _exitConfirmShown = false;
            if (answer == 1) exit();
        }, ends: true, windowId: Questions);
    }

    /// <summary>Asks a question and runs the action if the player chooses the last answer and the editor is still open.</summary>
    /// <param name="ends">True if the last answer discards work. The first answer is then the suggested one.</param>
    void Ask(string title, string question, string[] answers, Action yes, bool ends = false) =>
        UIController.instance!.Confirm(title, question, answers, answer =>
        {
            if (answer == answers.Length - 1 && this.IsAlive()) yes();
        }, ends: ends, windowId: Questions);

    void SetActive()
    {
        if (!ButtonDone.Interactable) return;
        var all = Scene.itemsHelper.GetSceneItems().FindAll(HoodInventory.IsPartOfLayout);
        var misplaced = all.FindAll(static item => !item.aiHelper.IsPositionValid());
        if (misplaced.Count > 0)
        {
            Ask("Save Failed", "Items not in valid position?", ["Ok", "Move those Items to Inventory"], () => Inventory.Take(misplaced));
            return;
        }
        var list = Json.List();
        foreach (var item in all) list.Add(new() { ["i"] = item.instanceId, ["ap"] = item.ioHelper.SerializeData() });
        UIController.instance!.Flier("Updating Dova... please wait.");
        ButtonDone.Interactable = false;
        var arrangement = DescribeArrangement();
        IO.Api("scene/do_action_scene_edit", new() { ["el"] = list.ToString() },
            reply => OnAnswered(arrangement, reply), IORequestOptions.Signed);
    }

    /// <param name="arrangement">The arrangement that was sent. The player may have changed it since.</param>
    void OnAnswered(HashSet<string> arrangement, IOResponse reply)
    {
        if (!this.IsAlive()) return;
        ButtonDone.Interactable = true;
        if (reply.IsAccepted)
        {
            Track("set_as_active", "editmode_hud");
            MarkAsSaved(arrangement);
            if (HasChanged()) UIController.instance!.Flier("Your layout is active, except for your latest changes.");
            else BackToPlayMode();
            return;
        }
        if (reply.isCancelled) return; // the server may have saved it nevertheless
        string code = reply.json?[Refused.Code]?.Text ?? "";
        string title = code == Refused.NoRoomForAll ? "Invalid Positions!" : $"Unknown Error: {code}";
        UIController.instance!.ShowError(title, "There was an issue validating the new scene layout. Changes are not saved!");
        if (reply.json is { } told) Scene.ioHelper.CheckAndShowValidationErrorInstances(told);
    }

    /// <summary>Loads the hood for playing, with the layout that is active on the server.</summary>
    static void BackToPlayMode()
    {
        Scene.eventsHelper.SetSelectedItem(null);
        Scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
    }
}
