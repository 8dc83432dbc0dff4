using Catalogue;

namespace Game;

public sealed class ReleaseNotesPopupWindowOptions : ClosableWindowOptions
{
    /// <summary>True to announce a newer version than the installed one.</summary>
    public bool isNewVersionAvailableNote;
}

/// <summary>Shows what is new in the installed version, or in a newer one.</summary>
public sealed class ReleaseNotesPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Maximum number of cards in a row, and width of a card with its gap in units.</summary>
    const int MaxColumns = 6, CardRoom = 120;

    [Part] public Box NewReleaseNoteObject;
    [Part] public Label Message;
    [Part] public Grid News;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ReleaseNotesPopupWindowOptions { isNewVersionAvailableNote: true }
            || Items.instance.GetGroupItem("MISC_LIST", "INTRO_LIST") is not { } list) return;
        var items = Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId)
            .Select(static entry => Items.instance.GetItem(entry.ItemId)).OfType<Items.ItemConf>();
        Show(list.locale.name, list.locale.description, [.. items]);
    }

    public void Show(string title, string message, IReadOnlyList<Items.ItemConf> items)
    {
        (ContentGroup!.Active, NewReleaseNoteObject.Active) = (false, true);
        SetTitle(title.ToUpperInvariant());
        Message.Text = message;
        News.DestroyChildren();
        foreach (var item in items) Templates.SceneItemInfoUnlockItem.Create(News).Show(new(item, Count: 0));
        (News.Active, News.Columns) = (items.Count > 0, Math.Clamp(items.Count, 1, MaxColumns));
        News.Width = News.Columns * CardRoom - News.Gap;
    }

    public void OnClickUpdateButton() => Util.GotoAppStore();
}
