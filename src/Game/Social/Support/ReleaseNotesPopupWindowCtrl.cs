using Catalogue;

namespace Game;

public sealed class ReleaseNotesPopupWindowOptions : ClosableWindowOptions
{
    /// <summary>There is a newer game than this one: it tells what that one brings.</summary>
    public bool isNewVersionAvailableNote;
}

/// <summary>What the last update has brought, or what the next one will.</summary>
public sealed class ReleaseNotesPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Cards in a row, and units that each takes with the gap beside it.</summary>
    const int MostBeside = 6, CardRoom = 120;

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
        (News.Active, News.Columns) = (items.Count > 0, Math.Clamp(items.Count, 1, MostBeside));
        News.Width = News.Columns * CardRoom - News.Gap;
    }

    public void OnClickUpdateButton() => Util.GotoAppStore();
}
