namespace Game;

/// <summary>Tabs with lists of cards. The title of the window is the name of the open tab.</summary>
public sealed class AttackWindowMapViewTabsCtrl : TabsWidgetCtrl
{
    protected override void OnCreate()
    {
        base.OnCreate();
        OnButtonSelect += (_, list) => Up<ClosableWindowCtrl>()?.SetTitle(list?.text);
    }
}
