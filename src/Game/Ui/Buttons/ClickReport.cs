namespace Game;

/// <summary>Reports clicks to the analytics, for windows that have enabled this.</summary>
static class ClickReport
{
    /// <param name="includesFullPath">True to report the path of the button within the window instead of its name.</param>
    public static void Send(Box button, bool includesFullPath = false)
    {
        if (button.Up<ClosableWindowCtrl>() is not { } window || window.GetOptions() is not { enableAnalyticsButtonClick: true }) return;
        Analytics.instance.TrackUIEvent(includesFullPath ? PathOf(button, window.Node) : $"{window.Node.Name}/{button.Name}", "click");
    }

    /// <summary>
    /// Returns the path from the window to the button. Each name is followed by
    /// its position among its siblings, starting at 1: "/Shop[3]/Panel[1]/Buy[2]".
    /// </summary>
    static string PathOf(Node button, Node window)
    {
        string path = "";
        for (Node? node = button; node is not null; node = node.Parent)
        {
            path = $"/{node.Name}[{node.Index + 1}]{path}";
            if (node == window) break;
        }
        return path;
    }
}
