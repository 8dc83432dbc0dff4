/*
 * Lists the layouts that the player can load, rename or delete in the editor. The list widget
 * requests them from the server, puts the editor's active layout in front and hands them to its
 * list, whose items show one layout each. An item asks for confirmation before it loads or
 * deletes. After a deletion it tells the scene's layout helper first and then the open list, which
 * removes the entry and renders again without a new request.
 */
namespace Game;

/// <summary>The active layout, followed by the player's saved layouts, the oldest first.</summary>
public sealed class SavedLayoutListWidgetCtrl : WidgetItemCtrl
{
    List<SavedLayoutInfo> _savedLayoutItems = [];

    /// <summary>The open list, or null.</summary>
    public static SavedLayoutListWidgetCtrl? instance => Single<SavedLayoutListWidgetCtrl>.It;

    [Part] public Label Label;
    [Part] public DataListCtrl List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<SavedLayoutListWidgetCtrl>.It = this;
        base.SetOptions(options);
        // Without an open editor there is no active layout to put first, so nothing is requested.
        // Show can still fill the list directly.
        if (EditModeWindowBaseCtrl.instance is null) return;
        // On a refresh the previous entries stay visible until the answer arrives, so the text is
        // only needed for an empty list.
        if (_savedLayoutItems.Count == 0) Say("Loading...");
        IO.Api("savedlayouts/get_layouts_list", null, OnAnswered, IORequestOptions.Signed);
    }

    public void OnDeleteLayout(SavedLayoutInfo savedLayoutInfo)
    {
        // SavedLayoutInfo defines no equality of its own, so this looks for the same object that
        // the list item was given.
        _savedLayoutItems.Remove(savedLayoutInfo);
        Render();
    }

    internal void Show(List<SavedLayoutInfo> layouts)
    {
        _savedLayoutItems = layouts;
        Render();
    }

    void OnAnswered(IOResponse reply)
    {
        // The list or the editor may have been closed while the request was under way.
        if (IsGone || EditModeWindowBaseCtrl.instance is not { } editor) return;
        if (!reply.IsAccepted || reply.json!["layouts"] is not { } told)
        {
            Say("Your layouts can't be reached at the moment.");
            return;
        }
        var kept = told.Keys.Select(id =>
        {
            SavedLayoutInfo layout = new() { layoutId = id };
            layout.UpdateData(told[id]!);
            return layout;
        });
        // The active layout stays outside the sorting. Saved layouts created at 300, 100 and 200
        // follow it as 100, 200, 300.
        Show([editor.GetActiveLayoutInfo(), .. kept.OrderBy(static layout => layout.timeCreated)]);
    }

    void Render()
    {
        Say("");
        List.RenderItems(new() { componentPrefab = Templates.SavedLayoutListItem, itemsList = _savedLayoutItems });
    }

    void Say(string text) => (Label.Text, Label.Active) = (text, text != "");
}

public sealed class SavedLayoutListItemCtrl : DataListItemCtrl
{
    SavedLayoutInfo? _layout;

    [Part] public ImageItemCtrl LayoutImage;
    [Part] public Label LayoutName;
    [Part] public Button EditButton, DeleteButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is DataListItemOptions { item: SavedLayoutInfo layout }) Show(layout);
    }

    /// <summary>
    /// Loading replaces the scene in the editor, hence the question. For the active layout, the
    /// object passed on has an empty id, and the scene is then requested without one.
    /// </summary>
    public void OnClickLoadButton() =>
        Ask("Confirm", "Are you sure you want to load this template? Any unsaved changes in the current scene will be lost.", layout =>
    {
        EditModeWindowBaseCtrl.Track("load", "saved_layouts");
        SceneController.instance!.sceneLoadHelper.LoadUserSceneForEditBase(layout);
    });

    public void OnClickEditButton() => UIController.instance?.ShowSceneLayoutSaveWindow(_layout, updateLiveData: false);

    public void OnClickDeleteButton() => Ask("Delete", "Do you want to delete this template?", layout =>
    {
        UIController.instance!.ShowPleaseWait();
        IO.Api("savedlayouts/remove_layout", new() { ["lid"] = layout.layoutId }, reply =>
        {
            if (!reply.IsAccepted) return;
            // This must come before the check of IsGone: the editor has to let go of the deleted
            // layout even if the list has been closed meanwhile.
            SceneController.instance!.savedLayoutsHelper.Forget(layout.layoutId);
            if (IsGone) return;
            SavedLayoutListWidgetCtrl.instance?.OnDeleteLayout(layout);
            UIController.instance!.Flier("Template Deleted!");
        }, IORequestOptions.Signed);
    });

    void Show(SavedLayoutInfo layout)
    {
        _layout = layout;
        // An empty id marks the active layout. It can't be renamed or deleted, and its picture is
        // a sprite in memory instead of a URL.
        bool isActive = layout.layoutId == "";
        LayoutName.Text = isActive ? "<color=#84FF00>ACTIVE DOVA</color>"
            : $"<color=#00FFD1>{Texts.EscapeMarkup(layout.layoutName)}</color>";
        (EditButton.Active, DeleteButton.Active) = (!isActive, !isActive);
        LayoutImage.SetUrl(isActive ? null : layout.previewUrl);
        if (isActive) LayoutImage.RawImage.Sprite = layout.previewTexture;
    }

    void Ask(string title, string question, Action<SavedLayoutInfo> yes)
    {
        // Until SetOptions has supplied a layout, clicks do nothing. The local copy keeps question
        // and action on the same layout even if the item shows another one later.
        if (_layout is not { } layout) return;
        UIController.instance?.Confirm(title, question, ["Cancel", "Yes, Continue"], answer =>
        {
            // The answer is the index of the chosen button, so 1 stands for "Yes, Continue" and 0
            // for "Cancel".
            if (answer == 1) yes(layout);
        }, ends: true); // both actions discard something
    }
}
