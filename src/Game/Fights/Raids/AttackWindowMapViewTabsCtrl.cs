namespace Game;

/// <summary>A list of cards behind each tab. The window is called like the list that is open.</summary>
public sealed class AttackWindowMapViewTabsCtrl : TabsWidgetCtrl
{
    protected override void OnCreate()
    {
        base.OnCreate();
        OnButtonSelect += (_, list) => Up<ClosableWindowCtrl>()?.SetTitle(list?.text);
    }
}
