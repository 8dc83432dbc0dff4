namespace Game;

/// <summary>Control states that need user input, such as hovered or focused.</summary>
static class ControlStates
{
    /// <summary>
    /// For each state: the gallery page, the name of the state, and an action that produces it and returns the pointer input.
    /// </summary>
    public static IReadOnlyList<(string Page, string Name, Func<Box, Hand> Act)> All { get; } =
    [
        ("ButtonSheet", "hover", static page => Hover(page.All<Button>()[0])),
        ("ButtonSheet", "held", static page => Hover(page.All<Button>()[1], isHeld: true)),
        ("ButtonSheet", "tile", static page => Hover(page.All<TileCtrl>()[1].Node)),
        ("FormSheet", "written", static page =>
        {
            var field = page.All<Field>()[0];
            field.Text = "Docks are ours 😎🔥 tonight";
            field.Focus();
            field.SelectAll();
            return default;
        }),
        ("FormSheet", "open", static page =>
        {
            page.All<Choice>()[0].Open();
            return default;
        }),
    ];

    static Hand Hover(Box box, bool isHeld = false)
    {
        var at = box.ToWorld(new(box.Area.Center, 0));
        return new(new Vector2(at.X, at.Y) + App.Current.Screen.Pixels / 2, isHeld);
    }
}
