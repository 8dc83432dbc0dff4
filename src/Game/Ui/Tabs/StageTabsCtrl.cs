namespace Game;

/// <summary>Tabs over a large panel, as rooms have them.</summary>
public sealed class StageTabsCtrl : TabsWidgetCtrl
{
    [Part] public Scroll ShortList;

    /// <summary>For pages of hundreds of rows.</summary>
    [Part] public ScrollList LongList;

    /// <summary>The page's rows are in the <see cref="LongList"/>.</summary>
    public bool IsLong { set => (LongList.Active, ShortList.Active) = (value, !value); }

    /// <summary>Room that title and close button need beside the tabs.</summary>
    public Edges Beside { set => ButtonsList.Node.Pad = value; }
}
