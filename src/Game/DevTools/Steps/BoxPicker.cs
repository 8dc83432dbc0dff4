namespace Game;

/// <summary>Finds what a person would call by this name: the uppermost box that is a part called so, or shows the text.</summary>
static class BoxPicker
{
    public static Box? Find(Node root, string name)
    {
        // A path narrows it down: "Dialog/Yes".
        if (name.Split('/', 2) is [var outer, var inner]) return Find(root, outer) is { } whole ? Find(whole, inner) : null;
        return Search(root, box => box.Name == name) ?? Search(root, box => Shows(box, name));
    }

    /// <summary>What all buttons that can be seen are called.</summary>
    public static IEnumerable<string> Buttons(Node node)
    {
        if (!node.Active || node is Box { Visible: false }) yield break;
        if (node is Button button) yield return string.IsNullOrEmpty(button.Text) ? button.Name : button.Text;
        foreach (var child in node.Children.ToArray()) foreach (string name in Buttons(child)) yield return name;
    }

    /// <summary>What is drawn last lies above.</summary>
    static Box? Search(Node node, Func<Box, bool> fits)
    {
        if (!node.Active || node is Box { Visible: false }) return null;
        for (int i = node.Children.Length - 1; i >= 0; i--)
            if (Search(node.Children[i], fits) is { } found) return found;
        return node is Box box && fits(box) && !IsScrolledOut(box) ? box : null;
    }

    /// <summary>Nobody can click what lies outside of its list.</summary>
    static bool IsScrolledOut(Box box)
    {
        var middle = box.ToWorld(new(box.Area.Center, 0));
        for (var around = box.Parent; around is not null; around = around.Parent)
            if (around is Box { Clips: true } list && list.ToLocal(middle) is var at && !list.Area.Contains(new(at.X, at.Y))) return true;
        return false;
    }

    static bool Shows(Box box, string text) =>
        string.Equals((box as Label)?.Text ?? (box as Button)?.Text, text, StringComparison.OrdinalIgnoreCase);
}
