namespace Game;

public sealed partial class SC_UIHelper
{
    /// <summary>True if so many units are visible that the labels with their levels would overlap.</summary>
    public bool IsCrowded { get; private set; }

    /// <summary>Updates <see cref="IsCrowded"/>. Not needed in each frame.</summary>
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
