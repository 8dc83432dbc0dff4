namespace Game;

/// <summary>What the statistics are told of a click, in windows that want it.</summary>
static class ClickReport
{
    /// <param name="includesFullPath">Its way through the window instead of its name.</param>
    public static void Send(Box button, bool includesFullPath = false)
    {
        if (button.Up<ClosableWindowCtrl>() is not { } window || window.GetOptions() is not { enableAnalyticsButtonClick: true }) return;
        Analytics.instance.TrackUIEvent(includesFullPath ? PathOf(button, window.Node) : $"{window.Node.Name}/{button.Name}", "click");
    }

    /// <summary>From the window down, each with its place among its siblings, counted from 1: "/Shop[3]/Panel[1]/Buy[2]".</summary>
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
