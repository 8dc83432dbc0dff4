/*
 * Lets the player step through traps like the one last given to SelectMine, which gathers the
 * list. SelectNext and SelectPrevious hand a neighbouring index to Select, which drops dead
 * entries, wraps the index and passes the mine on to the events helper and the camera.
 */
using Catalogue;

namespace Game;

/// <summary>Selects the next or the previous mine or electric fence of the hood, and moves the camera there.</summary>
public sealed class SC_MineHelper : SceneHelper
{
    const float FocusSeconds = 0.5f;

    List<SceneItemBaseCtrl> _sceneMineItems = [];
    int _selectedMineIndex = -1;

    public void SelectMine(SceneItemBaseCtrl? mine)
    {
        if (mine?.itemConf is not { } conf) return;
        _sceneMineItems = parent.itemsHelper.GetSceneItems().FindAll(item =>
            item.itemConf!.group == conf.group && item.wallHelper?.IsElectric == mine.wallHelper?.IsElectric
                && item.state is not (SceneItemState.Building or SceneItemState.Upgrading));
        _selectedMineIndex = _sceneMineItems.IndexOf(mine);
    }

    public void SelectNext() => Select(_selectedMineIndex + 1);

    /// <summary>
    /// The index is -1 if the mine was itself filtered out, such as while upgrading. Going back
    /// then starts at the last entry, not the last but one.
    /// </summary>
    public void SelectPrevious() => Select(_selectedMineIndex < 0 ? _sceneMineItems.Count - 1 : _selectedMineIndex - 1);

    void Select(int index)
    {
        _sceneMineItems.RemoveAll(static mine => !mine.IsAlive());
        if (_sceneMineItems.Count == 0) return;
        // Adding the count avoids a negative remainder: with 3 mines, -1 becomes 2, and 3 becomes
        // 0.
        _selectedMineIndex = (index + _sceneMineItems.Count) % _sceneMineItems.Count;
        var mine = _sceneMineItems[_selectedMineIndex];
        parent.eventsHelper.SetSelectedItem(mine);
        CameraController.instance!.FocusToTarget(mine, FocusSeconds);
    }
}
