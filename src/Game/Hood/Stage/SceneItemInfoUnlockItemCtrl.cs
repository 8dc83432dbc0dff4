namespace Game;

/// <summary>Something that can be built from now on, and how many more of it.</summary>
public sealed class SceneItemInfoUnlockItemCtrl : DataListItemCtrl
{
    [Part] public Image Thumb;
    [Part] public ModelPictureCtrl Picture;
    [Part] public Label Name, Count;

    public void Show(Unlock unlock)
    {
        Name.Text = unlock.Item.locale.name.ToUpperInvariant();
        Picture.Show(unlock.Item);
        (Count.Text, Count.Active) = ($"+{unlock.Count}", unlock.Count > 0);
    }
}
