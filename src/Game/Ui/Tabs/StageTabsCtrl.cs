namespace Game;

/// <summary>Tabs above a large panel, for full-screen windows.</summary>
public sealed class StageTabsCtrl : TabsWidgetCtrl
{
    [Part] public Scroll ShortList;

    /// <summary>For pages with hundreds of rows.</summary>
    [Part] public ScrollList LongList;

    /// <summary>True if the rows of the page are in the <see cref="LongList"/>.</summary>
    public bool IsLong { set => (LongList.Active, ShortList.Active) = (value, !value); }

    /// <summary>Space next to the tabs for the title and the close button.</summary>
    public Edges Beside { set => ButtonsList.Node.Pad = value; }
}
