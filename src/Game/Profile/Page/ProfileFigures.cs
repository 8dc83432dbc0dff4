namespace Game;

/// <summary>Adds groups of figures to a page of the profile, in two columns.</summary>
static class ProfileFigures
{
    public static void Add(Box page, string group, params ReadOnlySpan<(string Picture, string Value, string Name)> figures)
    {
        page.Add(new Label { Style = Styles.StageHead, Text = group });
        var grid = page.Add(new Grid { Columns = 2, Gap = 8 });
        foreach (var (picture, value, name) in figures)
        {
            var tile = Templates.StatTile.Create(grid);
            tile.Show(picture, value, name);
            (tile.Node.Height, tile.Node.Style) = (74, Styles.Card);
        }
    }
}
