namespace Game;

/// <summary>
/// Finds what a person would call by this name: a part called so, what shows the text, or whatever wears the template of that name. Of
/// several, the uppermost.
/// </summary>
static class BoxPicker
{
    public static Box? Find(Node root, string name) => All(root, name).FirstOrDefault();

    /// <summary>Where he would click: on a button rather than on a title, and on nothing that he can't see.</summary>
    public static Box? FindInView(Node root, string name) =>
        All(root, name).Where(static box => box.IsInView).MaxBy(static box => (box.IsInReach, box.IsHeard));

    /// <summary>What everything is called that can be seen and clicked.</summary>
    public static IEnumerable<string> Buttons(Node node)
    {
        if (!node.Active || node is Box { Visible: false }) yield break;
        if (node is Button { Text: { Length: > 0 } text }) yield return text;
        else if (node is Button or Box { IsHeard: true, Parent: not Box { IsHeard: true } }) yield return node.Name;
        foreach (var child in node.Children.ToArray()) foreach (string name in Buttons(child)) yield return name;
    }

    /// <summary>Parts first. A path narrows it down: "Dialog/Yes".</summary>
    static IEnumerable<Box> All(Node root, string name) =>
        name.Split('/', 2) is [var outer, var inner] ? All(root, outer).Take(1).SelectMany(whole => All(whole, inner))
        : Search(root, box => box.Name == name).Concat(Search(root, box => Shows(box, name))).Concat(Search(root, box => Wears(box, name)));

    /// <summary>What is drawn last lies above.</summary>
    static IEnumerable<Box> Search(Node node, Func<Box, bool> fits)
    {
        if (!node.Active || node is Box { Visible: false }) yield break;
        for (int i = node.Children.Length - 1; i >= 0; i--)
            foreach (var found in Search(node.Children[i], fits)) yield return found;
        if (node is Box box && fits(box)) yield return box;
    }

    static bool Wears(Box box, string template) => Array.Exists(box.Components.ToArray(), one => one.GetType().Name == template + "Ctrl");

    static bool Shows(Box box, string text) =>
        string.Equals((box as Label)?.Text ?? (box as Button)?.Text, text, StringComparison.OrdinalIgnoreCase);
}
