/*
 * Lets the player name a layout and sends it to the server, with the editor's arrangement if
 * updateLiveData is set. SetOptions fills in the known name and picture and, for live data,
 * requests a new picture that arrives later. Saving sends the name and data first; the picture
 * follows in a second request, because it needs the id from the first reply. After a success the
 * editor's own record is brought up to date, the window closes and the list of layouts is shown or
 * refreshed.
 */
using Catalogue;

namespace Game;

/// <summary>
/// The two fields together select the action. No layout with live data saves a new one, a layout
/// with live data updates it, and a layout without live data is only renamed.
/// </summary>
public sealed class SavedLayoutUpdateWidgetOptions : WidgetItemOptions
{
    /// <summary>Layout to update. Null to save a new one.</summary>
    public SavedLayoutInfo? currentSavedLayoutInfo;

    /// <summary>True to save the editor's current arrangement, false to change only the name.</summary>
    public bool updateLiveData;
}

/// <summary>Saves the editor's current arrangement under a name, or renames a saved layout.</summary>
public sealed class SavedLayoutUpdateWidgetCtrl : WidgetItemCtrl
{
    SavedLayoutUpdateWidgetOptions _itemOptions = new();
    byte[]? _picture;
    Sprite? _genratedTexture;

    [Part] public Field LayoutName;
    [Part] public ImageItemCtrl LayoutImage;
    [Part] public Button SaveButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SavedLayoutUpdateWidgetOptions own) return;
        _itemOptions = own;
        LayoutName.Text = own.currentSavedLayoutInfo?.layoutName ?? "";
        LayoutName.Focus();
        LayoutImage.SetUrl(own.currentSavedLayoutInfo?.previewUrl);
        if (own.updateLiveData) SceneController.instance!.savedLayoutsHelper.GetSceneLayoutPreview(ShowPicture);
    }

    /// <summary>
    /// Runs on a click and also when the name field reports that it is done, so it has to check for
    /// itself whether saving is possible.
    /// </summary>
    public void OnClickSaveButton()
    {
        // Spaces around the name are cut off, so "  Fort " is sent as "Fort" and a name of spaces
        // alone is refused.
        if (LayoutName.Text.Trim() is not { Length: > 0 } name)
        {
            UIController.instance!.ShowError("Give it a name first.");
            LayoutName.Focus();
            return;
        }
        // The button is disabled while a request is under way, which also keeps the text field
        // from starting a second one.
        if (!SaveButton.Interactable || EditModeWindowBaseCtrl.instance is not { } editor) return;
        Dictionary<string, string?> fields = new() { ["n"] = name };
        if (_itemOptions.currentSavedLayoutInfo is { } known) fields["lid"] = known.layoutId;
        if (_itemOptions.updateLiveData)
            fields["data"] = SceneController.instance!.savedLayoutsHelper.GenerateLayoutData(editor.Inventory).ToString();
        SaveButton.Interactable = false;
        UIController.instance!.ShowPleaseWait();
        // Recorded before the request leaves, so that changes made while waiting for the reply
        // don't count as saved. A mere renaming leaves it null and the editor's saved state
        // untouched.
        var arrangement = _itemOptions.updateLiveData ? EditModeWindowBaseCtrl.DescribeArrangement() : null;
        IO.Api("savedlayouts/save_layout", fields, reply =>
        {
            // Uses the editor from the time of the click, which may have been closed since. This
            // happens even if the save window itself is gone.
            if (reply.IsAccepted && arrangement is not null && editor.IsAlive()) editor.MarkAsSaved(arrangement);
            OnAnswered(name, reply);
        }, IORequestOptions.Signed);
    }

    protected override void OnCreate()
    {
        LayoutName.Limit = SavedLayouts.MaxNameLength;
        LayoutName.Done += _ => OnClickSaveButton();
    }

    /// <summary>
    /// Only the sprite made from the new picture belongs to this widget and is freed here.
    /// </summary>
    protected override void OnDestroy() => _genratedTexture?.Free();

    void ShowPicture(byte[]? picture)
    {
        // The picture is taken over several frames, so the window may be closed by then. Without a
        // picture, the one from the URL stays.
        if (IsGone || picture is null) return;
        _picture = picture;
        LayoutImage.SetUrl(null);
        LayoutImage.RawImage.Sprite = _genratedTexture = Sprite.Read("new_layout", picture);
    }

    /// <summary>Handles the server's answer. The layout is saved even if the player has closed the window in the meantime.</summary>
    void OnAnswered(string name, IOResponse reply)
    {
        if (reply.IsAccepted)
        {
            string id = reply.json!["lid"]?.Text ?? "";
            if (_picture is not null)
                IO.Api("savedlayouts/save_layout_preview", new() { ["lid"] = id, ["fd"] = Convert.ToBase64String(_picture) },
                    options: IORequestOptions.Signed with { showErr = 0 });
            // If the saved layout is the one open in the editor, its name changes there too. Only
            // "n" is passed, so the creation time and the preview URL keep their values.
            if (SceneController.instance!.savedLayoutsHelper.currentSavedLayoutInfo is { } arranged && arranged.layoutId == id)
            {
                arranged.UpdateData(new() { ["n"] = name });
                EditModeWindowBaseCtrl.instance?.ShowLayout(arranged);
            }
            Util.LazyExec("ShowSavedLayoutsListWindow", 1, ShowList);
            if (!IsGone) MetroOverlayManager.instance?.CloseActiveWindow();
            return;
        }
        // After a refusal the window stays open and the button works again, so the player can
        // choose another name and retry.
        if (IsGone) return;
        SaveButton.Interactable = true;
        if (reply.json?[Refused.Code]?.Text is { } code)
            UIController.instance!.ShowError("Oops", code == Refused.LayoutNameTaken ? "Layout name already exists." : code);
    }

    /// <summary>
    /// Runs with a delay after saving, so it looks up the editor and the list anew. If the list is
    /// closed and the editor is in use, only the message appears.
    /// </summary>
    static void ShowList()
    {
        if (EditModeWindowBaseCtrl.instance is not { } editor) return; // the player has left the editor
        UIController.instance!.Flier("Template Saved!");
        if (SavedLayoutListWidgetCtrl.instance is { } open) open.Refresh(); // the player has already opened it
        else if (!editor.IsInUse) UIController.instance.ShowSavedLayoutsListWindow();
    }
}
