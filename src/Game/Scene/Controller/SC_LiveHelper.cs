namespace Game;

/// <summary>What has to happen with all items at once when a scene has been filled, and when it is shown.</summary>
public sealed class SC_LiveHelper : SceneHelper
{
    /// <summary>Everything stands: the maps for ways are made, and pieces join.</summary>
    public void PopulateStages()
    {
        parent.grid.FullUpdateGraphNodesFromCellInfo();
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            item.wallHelper?.UpdateRender();
            item.roadHelper?.UpdateRender();
            item.storageHelper?.UpdateFillRate(); // its part of what all of them keep
        }
        parent.trainingHelper.ProcessTrainingQueue();
    }
}
