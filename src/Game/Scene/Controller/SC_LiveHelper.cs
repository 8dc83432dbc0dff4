namespace Game;

/// <summary>Updates that concern all items of a scene at once.</summary>
public sealed class SC_LiveHelper : SceneHelper
{
    /// <summary>
    /// Updates the path maps, walls, streets, storage buildings and the training queue after all items of a scene have been added.
    /// </summary>
    public void PopulateStages()
    {
        parent.grid.FullUpdateGraphNodesFromCellInfo();
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            item.wallHelper?.UpdateRender();
            item.roadHelper?.UpdateRender();
            item.storageHelper?.UpdateFillRate(); // the stored amount is distributed over all storage buildings
        }
        parent.trainingHelper.ProcessTrainingQueue();
    }
}
