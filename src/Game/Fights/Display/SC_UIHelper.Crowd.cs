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

    /// <summary>
    /// Hides the number of each health bar that is covered by another bar, because
    /// both would be unreadable. Called in each frame of a fight.
    /// </summary>
    internal void HideCoveredNumbers()
    {
        for (int i = 0; i < _sceneUIInstances.Count; i++)
            if (_sceneUIInstances[i] is SIS_EnergyBarCtrl { HasNumber: true } bar) bar.SetNumberCovered(IsNumberCovered(bar, i));
    }

    /// <param name="place">Index of the bar. The elements after it are in front.</param>
    bool IsNumberCovered(SIS_EnergyBarCtrl bar, int place)
    {
        var number = bar.ValueText.Seen;
        for (int i = place + 1; i < _sceneUIInstances.Count; i++)
            if (_sceneUIInstances[i] is SIS_EnergyBarCtrl other && other.Covers(number)) return true;
        return false;
    }
}
