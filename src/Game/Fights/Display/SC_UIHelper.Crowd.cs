namespace Game;

public sealed partial class SC_UIHelper
{
    /// <summary>So many people fight that their levels would lie over each other.</summary>
    public bool IsCrowded { get; private set; }

    /// <summary>Now and then: people come by the dozen.</summary>
    void LookForCrowd()
    {
        const int Crowd = 12;
        int people = 0;
        foreach (var widget in _sceneUIInstances) if (widget is SIS_EnergyBarCtrl { Parent.walkHelper: not null }) people++;
        if (IsCrowded == people > Crowd) return;
        IsCrowded = !IsCrowded;
        foreach (var widget in _sceneUIInstances) widget.ReScale();
    }
}
