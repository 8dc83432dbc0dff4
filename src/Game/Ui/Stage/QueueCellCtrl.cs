namespace Game;

/// <summary>Units of the same kind that are waiting in a queue.</summary>
public sealed class QueueCellCtrl : DataListItemCtrl
{
    [Part] public Image Picture;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Count;

    /// <param name="pictureUrl">Address of the unit's picture.</param>
    /// <param name="count">Text such as "x4". May contain markup.</param>
    public void Show(string? pictureUrl, string count)
    {
        Face.SetUrl(pictureUrl);
        Count.Text = count;
    }
}
