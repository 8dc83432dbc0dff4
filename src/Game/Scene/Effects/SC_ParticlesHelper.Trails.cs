namespace Game;

public sealed partial class SC_ParticlesHelper
{
    /// <summary>What wheels have left on the ground.</summary>
    public Node TrailItemsContainer { get; private set; } = null!;

    public void ClearAllSkidMarks()
    {
        foreach (var child in TrailItemsContainer.Children) (child as Trail)?.Clear();
    }
}
