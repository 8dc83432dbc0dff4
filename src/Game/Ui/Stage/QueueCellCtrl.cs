namespace Game;

/// <summary>Some who wait in a line.</summary>
public sealed class QueueCellCtrl : DataListItemCtrl
{
    [Part] public Image Picture;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Count;

    /// <param name="pictureUrl">Their face.</param>
    /// <param name="count">Such as "x4"; may hold marks.</param>
    public void Show(string? pictureUrl, string count)
    {
        Face.SetUrl(pictureUrl);
        Count.Text = count;
    }
}
