namespace Game;

/// <summary>The game's menu. It expands from the button in the corner, and its close button is in the same place.</summary>
public sealed class MenuWindowCtrl : ClosableWindowCtrl
{
    [Part] public MetroButtonsPanelCtrl Buttons;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Buttons.SetOptions(new MetroButtonsPanelOptions());
    }
}
