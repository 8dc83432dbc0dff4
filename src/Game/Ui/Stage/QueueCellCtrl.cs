namespace Game;

/// <summary>Some who wait in a line.</summary>
public sealed class QueueCellCtrl : DataListItemCtrl
{
    [Part] public Image Picture;
    [Part] public Label Count;

    public void Show(Sprite? picture, int count) => (Picture.Sprite, Count.Text) = (picture, $"x{count}");
}
