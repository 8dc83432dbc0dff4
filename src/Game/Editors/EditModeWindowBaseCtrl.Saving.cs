using Catalogue;

namespace Game;

/// <summary>The hood is set active as a whole, or not at all.</summary>
public sealed partial class EditModeWindowBaseCtrl
{
    /// <summary>By which what the editor asks is closed with it: the answer of a save may come while it asks something else.</summary>
    const string Questions = nameof(EditModeWindowBaseCtrl);

    /// <summary>The arrangement that is kept already. Null until the hood may change.</summary>
    HashSet<string>? _kept;

    bool _exitConfirmShown;

    /// <summary>What stands where. Streets have no names here: one that is taken up and laid again is no change.</summary>
    public static HashSet<string> TellArrangement() =>
    [
        .. Scene.itemsHelper.GetSceneItems().Where(HoodInventory.IsArranged)
            .Select(static item => $"{(item.roadHelper is null ? item.instanceId : "")} {item.ioHelper.SerializeData()}")
    ];

    /// <summary>From now on only what differs from this can be lost.</summary>
    public void Keep(HashSet<string> arrangement) => _kept = arrangement;

    public void OnClickButtonDone()
    {
        Scene.eventsHelper.SetSelectedItem(null); // whatever hangs over the hood comes down
        if (Inventory.Things.Count > 0)
            UIController.instance!.Confirm("Oops!", "Please move all items from Inventory to base", ["Alright"], null);
        else Ask("Confirm", "Are you sure you want to set the current formation as your Active Layout?",
            ["Cancel", "Yes, Continue"], SetActive);
    }

    public override void OnClickCloseButton()
    {
        if (!_exitConfirmShown) AskToExit(BackToPlayMode);
    }

    /// <summary>Who closes the game and would lose something is asked as well. If he does so again instead of an answer, it ends.</summary>
    bool AskBeforeEnd()
    {
        if (_exitConfirmShown || !HasChanged()) return false;
        AskToExit(App.Quit);
        return true;
    }

    bool HasChanged() => _kept?.SetEquals(TellArrangement()) == false;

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

    /// <summary>Nothing happens unless the last answer is given, and the editor is still there.</summary>
    /// <param name="ends">The last answer undoes work, so the first is suggested.</param>
    void Ask(string title, string question, string[] answers, Action yes, bool ends = false) =>
        UIController.instance!.Confirm(title, question, answers, answer =>
        {
            if (answer == answers.Length - 1 && this.IsAlive()) yes();
        }, ends: ends, windowId: Questions);

    void SetActive()
    {
        if (!ButtonDone.Interactable) return;
        var all = Scene.itemsHelper.GetSceneItems().FindAll(HoodInventory.IsArranged);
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
        IO.Api("scene/do_action_scene_edit", new() { ["el"] = list.ToString() },
            OnAnswered, IORequestOptions.Signed);
    }

    void OnAnswered(IOResponse reply)
    {
        if (!this.IsAlive()) return;
        ButtonDone.Interactable = true;
        if (reply.IsAccepted)
        {
            Track("set_as_active", "editmode_hud");
            BackToPlayMode();
            return;
        }
        string code = reply.json?[Refused.Code]?.Text ?? "";
        string title = code == Refused.NoRoomForAll ? "Invalid Positions!" : code == "" ? "Not Saved" : $"Unknown Error: {code}";
        UIController.instance!.Refuse(title, "There was an issue validating the new scene layout. Changes are not saved!");
        if (reply.json is { } told) Scene.ioHelper.CheckAndShowValidationErrorInstances(told);
    }

    /// <summary>The hood comes anew from the server: as it was, or as it has been set active.</summary>
    static void BackToPlayMode()
    {
        Scene.eventsHelper.SetSelectedItem(null);
        Scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
    }
}
