namespace Game;

/// <summary>
/// Card of an item that a level unlocks, with the number of further items that can be built, or with the level that the item can reach.
/// </summary>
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

    /// <summary>Shows the full name, for which there is little room below the picture.</summary>
    public void OnInfoButtonClick() => UIController.instance?.ShowStatusInfoWindow(Node, Name.Text, "");

    /// <param name="level">Level as shown to players, from 1.</param>
    internal void Show(string name, int count, int level)
    {
        Name.Text = name.ToUpperInvariant();
        (Count.Text, Count.Active) = ($"+{count}", count > 0);
        (Level.Text, Level.Active) = ($"{level}", level > 1);
    }
}
