namespace Game;

/// <summary>Tabs over a large panel, as rooms have them.</summary>
public sealed class StageTabsCtrl : TabsWidgetCtrl
{
    /// <summary>Room that title and close button need beside the tabs.</summary>
    public Edges Beside { set => ButtonsList.Node.Pad = value; }
}
