namespace Game;

/// <summary>Loads the hood for the layout editor, together with the layout that the player wants to edit.</summary>
public sealed partial class SC_SavedLayoutsHelper : SceneHelper
{
    const int _previewWidth = 660, _previewHeight = 225;

    /// <summary>Half the height of the picture in units. It shows the whole area on which the player can build.</summary>
    const float PreviewZoom = 15;

    public SavedLayoutInfo? currentSavedLayoutInfo { get; private set; }

    /// <summary>
    /// Positions of the items in the layout ("placed_items"), and the items
    /// in the inventory ("inventory_items"). Null for the active layout.
    /// </summary>
    public Json? currentLayoutData { get; private set; }

    /// <summary>
    /// Called when the player has deleted a layout. If it is open in the editor, its arrangement stays there without a name.
    /// </summary>
    public void Forget(string layoutId)
    {
        if (currentSavedLayoutInfo?.layoutId != layoutId) return;
        currentSavedLayoutInfo = null;
        EditModeWindowBaseCtrl.instance?.OnDeleteLayout();
    }

    /// <param name="layout">Null for the active layout.</param>
    /// <param name="callback">Receives the scene. Null after a failed request, about which the player has been informed.</param>
    public void FetchUserSceneForEdit(SavedLayoutInfo? layout, Action<Json?> callback)
    {
        Dictionary<string, string?> fields = [];
        if (layout is { layoutId: not "" }) fields["lid"] = layout.layoutId;
        IO.Api("savedlayouts/get_layout_data", fields, reply =>
        {
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
            else (currentSavedLayoutInfo, currentLayoutData) =
                reply.json!["layout_data"] is { } data ? (layout, data) : (null, null); // after a failure, the previous layout stays open
            callback(reply.IsAccepted ? reply.json!["scene"] : null);
        }, IORequestOptions.Signed with { retryTillSuccess = true });
    }

    /// <summary>Takes a picture of the whole hood in its current arrangement.</summary>
    /// <param name="callback">Receives a JPEG file, or null without a renderer.</param>
    public void GetSceneLayoutPreview(Action<byte[]?> callback)
    {
        const float Patience = 0.5f;
        Snapshot picture = new(default, PreviewZoom, _previewWidth, _previewHeight);
        parent.App.Scene.Snapshots.Enqueue(picture);
        Main.instance!.Run(Await());

        IEnumerator<Wait> Await()
        {
            double start = parent.App.Clock.RealTime;
            while (picture.File is null && parent.App.Clock.RealTime < start + Patience) yield return Wait.Frame;
            callback(picture.File);
        }
    }
}
