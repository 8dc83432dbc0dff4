namespace Game;

/// <summary>Brings the hood for the base editor, with the arrangement that the player wants to see there.</summary>
public sealed partial class SC_SavedLayoutsHelper : SceneHelper
{
    const int _previewWidth = 660, _previewHeight = 225;

    /// <summary>From corner to corner of what can be built on.</summary>
    const float PreviewZoom = 15;

    public SavedLayoutInfo? currentSavedLayoutInfo { get; private set; }

    /// <summary>Where everything stands in it ("placed_items"), and what is left over ("inventory_items").</summary>
    public Json? currentLayoutData { get; private set; }

    /// <summary>The player has deleted it. If it is what he arranges, that has no name any more.</summary>
    public void Forget(string layoutId)
    {
        if (currentSavedLayoutInfo?.layoutId != layoutId) return;
        currentSavedLayoutInfo = null;
        EditModeWindowBaseCtrl.instance?.OnDeleteLayout();
    }

    /// <param name="layout">Null for the hood as it stands.</param>
    /// <param name="callback">Told null when it could not be had; the player has been told why.</param>
    public void FetchUserSceneForEdit(SavedLayoutInfo? layout, Action<Json?> callback)
    {
        Dictionary<string, string?> fields = [];
        if (layout is { layoutId: not "" }) fields["lid"] = layout.layoutId;
        IO.Api("savedlayouts/get_layout_data", fields, reply =>
        {
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
            else (currentSavedLayoutInfo, currentLayoutData) =
                reply.json!["layout_data"] is { } data ? (layout, data) : (null, null); // not before: the old one may stay
            callback(reply.IsAccepted ? reply.json!["scene"] : null);
        }, IORequestOptions.Signed with { retryTillSuccess = true });
    }

    /// <summary>A picture of the whole hood as it is arranged now.</summary>
    /// <param name="callback">Told a JPEG, or null where nobody draws.</param>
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
