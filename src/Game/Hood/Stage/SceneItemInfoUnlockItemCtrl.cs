namespace Game;

/// <summary>Something that can be built from now on, and how many more of it; or the level to which it can go from now on.</summary>
public sealed class SceneItemInfoUnlockItemCtrl : DataListItemCtrl
{
    [Part] public Image Thumb;
    [Part] public ModelPictureCtrl Picture;
    [Part] public Label Name, Count, Level;

    public void Show(Unlock unlock)
    {
        Picture.Show(unlock.Item);
        Show(unlock.Item.locale.name, unlock.Count, unlock.Item.masteryLevel + 1);
    }

    /// <summary>Its name in full: there is little room for it below the picture.</summary>
    public void OnInfoButtonClick() => UIController.instance?.ShowStatusInfoWindow(Node, Name.Text, "");

    /// <param name="level">As players count, from 1.</param>
    internal void Show(string name, int count, int level)
    {
        Name.Text = name.ToUpperInvariant();
        (Count.Text, Count.Active) = ($"+{count}", count > 0);
        (Level.Text, Level.Active) = ($"{level}", level > 1);
    }
}
