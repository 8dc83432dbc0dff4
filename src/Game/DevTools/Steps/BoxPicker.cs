namespace Game;

/// <summary>
/// Finds a control by its part name, its text or the name of its template. If several match, the topmost one is returned.
/// </summary>
static class BoxPicker
{
    public static Box? Find(Node root, string name) => All(root, name).FirstOrDefault();

    /// <summary>
    /// Returns the matching control that a user would click: it has to be visible, and
    /// clickable controls are preferred, for example a button to a title with the same text.
    /// </summary>
    public static Box? FindInView(Node root, string name) =>
        All(root, name).Where(static box => box.IsInView).MaxBy(static box => (box.IsInReach, box.HandlesClicks));

    /// <summary>Returns the names or texts of all visible, clickable controls.</summary>
    public static IEnumerable<string> Buttons(Node node)
    {
        if (!node.Active || node is Box { Visible: false }) yield break;
        if (node is Button { Text: { Length: > 0 } text }) yield return text;
        else if (node is Button or Box { HandlesClicks: true, Parent: not Box { HandlesClicks: true } }) yield return node.Name;
        foreach (var child in node.Children.ToArray()) foreach (string name in Buttons(child)) yield return name;
    }

    /// <summary>
    /// Returns all matches: first by part name, then by text, then by
    /// template. A path such as "Dialog/Yes" searches within another control.
    /// </summary>
    static IEnumerable<Box> All(Node root, string name) =>
        name.Split('/', 2) is [var outer, var inner] ? All(root, outer).Take(1).SelectMany(whole => All(whole, inner))
        : Search(root, box => box.Name == name).Concat(Search(root, box => HasText(box, name)))
            .Concat(Search(root, box => HasTemplate(box, name)));

    /// <summary>Searches in reverse drawing order, so that the topmost control comes first.</summary>
    static IEnumerable<Box> Search(Node node, Func<Box, bool> fits)
    {
        if (!node.Active || node is Box { Visible: false }) yield break;
        for (int i = node.Children.Length - 1; i >= 0; i--)
            foreach (var found in Search(node.Children[i], fits)) yield return found;
        if (node is Box box && fits(box)) yield return box;
    }

    static bool HasTemplate(Box box, string template) =>
        Array.Exists(box.Components.ToArray(), one => one.GetType().Name == template + "Ctrl");

    static bool HasText(Box box, string text) =>
        string.Equals((box as Label)?.Text ?? (box as Button)?.Text, text, StringComparison.OrdinalIgnoreCase);
}
