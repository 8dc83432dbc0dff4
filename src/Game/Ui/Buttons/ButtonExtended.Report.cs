namespace Game;

/// <summary>What the statistics are told of a click.</summary>
public partial class ButtonExtended
{
    void TriggerButtonEvent()
    {
        if (Node.Up<ClosableWindowCtrl>() is not { } window || window.GetOptions() is not { enableAnalyticsButtonClick: true }) return;
        Analytics.instance.TrackUIEvent(analyticsIncludeFullPath ? GetButtonXPath(Node, window.Node) : $"{window.Node.Name}/{Node.Name}", "click");
    }

    /// <summary>From the window down, each with its place among its siblings, counted from 1: "/Shop[3]/Panel[1]/Buy[2]".</summary>
    static string GetButtonXPath(Node button, Node window)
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
