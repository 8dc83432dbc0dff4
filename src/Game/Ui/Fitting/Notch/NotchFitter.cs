namespace Game;

/// <summary>Base class of components that adapt their box to the insets of the screen.</summary>
public abstract class NotchFitter : Component<Box>
{
    protected override void OnCreate()
    {
        if (NotchManager.instance is not { } notch) return;
        notch.OnNotchOffsetUpdate += OnNotchOffsetUpdate;
        OnNotchOffsetUpdate();
    }

    protected abstract void Fit(Edges insets);

    void OnNotchOffsetUpdate() => Fit(NotchManager.instance!.Insets);
}

/// <summary>Keeps its box within the safe area.</summary>
public sealed class NotchLimit : NotchFitter
{
    protected override void Fit(Edges insets) => Node.Margin = insets;
}
