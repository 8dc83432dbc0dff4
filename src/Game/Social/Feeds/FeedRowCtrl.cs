namespace Game;

/// <summary>A row of a <see cref="FeedListWidgetCtrl"/>. It is filled again and again, so it sets all of its parts each time.</summary>
public abstract class FeedRowCtrl : DataListItemCtrl
{
    public abstract void Show(FeedItem item);

    /// <summary>How high it has to be to show an item. Called on a row that nobody sees.</summary>
    public virtual float HeightFor(FeedItem item, float width) => Node.Height;
}
