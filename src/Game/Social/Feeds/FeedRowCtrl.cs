namespace Game;

/// <summary>
/// A row of a <see cref="FeedListWidgetCtrl"/>. Rows are reused for other entries, so <see cref="Show"/> has to set all parts.
/// </summary>
public abstract class FeedRowCtrl : DataListItemCtrl
{
    public abstract void Show(FeedItem item);

    /// <summary>Returns the height that the row needs for this item. Called on a hidden row.</summary>
    public virtual float HeightFor(FeedItem item, float width) => Node.Height;

    /// <summary>Opens the profile of the player whose name in this text is under the pointer.</summary>
    /// <returns>False if there is no name under the pointer.</returns>
    protected bool OpenPlayerNamedIn(Label text)
    {
        if (text.LinkAt(App.Pointer.In(text)) is not { } id) return false;
        UIController.instance?.VisitProfile(UserStore.instance.GetOrAddUser(id), asksFirst: false);
        return true;
    }
}
