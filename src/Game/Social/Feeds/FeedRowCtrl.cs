namespace Game;

/// <summary>
/// A row of a <see cref="FeedListWidgetCtrl"/>. Rows are reused for other entries, so <see cref="Show"/> has to set all parts.
/// </summary>
public abstract class FeedRowCtrl : DataListItemCtrl
{
    public abstract void Show(FeedItem item);

    /// <summary>Returns the height that the row needs for this item. Called on a hidden row.</summary>
    public virtual float HeightFor(FeedItem item, float width) => Node.Height;
}
