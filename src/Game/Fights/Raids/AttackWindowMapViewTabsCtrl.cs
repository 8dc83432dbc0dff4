namespace Game;

/// <summary>A list of cards behind each tab. The window is called like the list that is open; a single one needs no tab.</summary>
public sealed class AttackWindowMapViewTabsCtrl : TabsWidgetCtrl
{
    public override void SetOptions(BaseComponentOptions? options)
    {
        if (options is ButtonSetOptions { buttons: var lists }) ButtonsList.Node.Visible = lists.Length > 1;
        base.SetOptions(options);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        OnButtonSelect += (_, list) => Up<ClosableWindowCtrl>()?.SetTitle(list?.text);
    }
}
