namespace Game;

/// <summary>The game's menu. It unrolls from the button in the corner, and closes under the same finger.</summary>
public sealed class MenuWindowCtrl : ClosableWindowCtrl
{
    [Part] public MetroButtonsPanelCtrl Buttons;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Buttons.SetOptions(new MetroButtonsPanelOptions());
    }
}
