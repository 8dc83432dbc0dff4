namespace Game;

/// <summary>Something that can be built from now on, and how many more of it.</summary>
public sealed class SceneItemInfoUnlockItemCtrl : DataListItemCtrl
{
    [Part] public Image Thumb;
    [Part] public ModelPictureCtrl Picture;
    [Part] public Label Name, Count;

    public void Show(Unlock unlock)
    {
        Picture.Show(unlock.Item);
        Show(unlock.Item.locale.name, unlock.Count);
    }

    internal void Show(string name, int count)
    {
        Name.Text = name.ToUpperInvariant();
        (Count.Text, Count.Active) = ($"+{count}", count > 0);
    }
}
