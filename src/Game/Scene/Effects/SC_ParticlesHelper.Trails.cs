namespace Game;

public sealed partial class SC_ParticlesHelper
{
    /// <summary>Parent node of all skid marks.</summary>
    public Node TrailItemsContainer { get; private set; } = null!;

    public void ClearAllSkidMarks()
    {
        foreach (var child in TrailItemsContainer.Children) (child as Trail)?.Clear();
    }
}
