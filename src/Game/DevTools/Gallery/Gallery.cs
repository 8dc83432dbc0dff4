namespace Game;

/// <summary>Shows templates with sample content, so that developers can check how they look.</summary>
public static class Gallery
{
    /// <summary>Spacing between small templates that share a page, and height of the caption below each, in interface units.</summary>
    const float Gap = 18, Caption = 16;

    /// <summary>Smallest and largest window size of the gallery, in pixels.</summary>
    public static IReadOnlyList<(int Width, int Height)> Sizes { get; } = [(960, 640), (2560, 1440)];

    /// <summary>
    /// Shows all templates in the order of their names. Large ones get a page each,
    /// small ones share pages. Each page is removed before the next is built.
    /// </summary>
    /// <param name="isWanted">Receives the name of a template and returns whether to show it.</param>
    /// <param name="show">Called while a page is on the screen, with the page's name and the pointer input for it.</param>
    public static void ShowAll(App app, bool isLong, Func<string, bool> isWanted, Action<string, Hand> show)
    {
        List<string> small = [];
        foreach (string slot in Templates.All.Keys.Where(isWanted).Order(StringComparer.Ordinal))
        {
            var root = AddSample(app.Screen.Add(new Box { Style = Styles.GalleryPage }), slot, isLong);
            app.Screen.LayoutNow();
            var size = root.Size;
            if (size.X < app.Screen.Size.X * 0.75f && size.Y < app.Screen.Size.Y * 0.5f) small.Add(slot);
            else
            {
                show(slot, default);
                foreach (var (page, name, act) in ControlStates.All) if (page == slot) show($"{slot}.{name}", act(root));
            }
            app.Screen.DestroyChildren();
        }
        for (int page = 1; small.Count > 0; page++)
        {
            FillPage(app.Screen, small, isLong);
            show($"pieces-{page}", default);
            app.Screen.DestroyChildren();
        }
    }

    /// <summary>Closes the windows that were opened for a picture, and resets the simulated connection state.</summary>
    public static void CloseWindows(App app)
    {
        foreach (var layer in app.Screen.All<BaseWindowManager>()) layer.CloseAllActiveWindows();
        SystemOverlayManager.instance?.DestroySingleton("SlideInPanel"); // a maintenance notice would restart the game
        Launch.instance.Reachability = null;
    }

    /// <summary>Creates a template and fills it with sample content.</summary>
    public static Box AddSample(Box parent, string slot, bool isLong)
    {
        var made = Templates.All[slot].Create(parent);
        var root = made as Box ?? (Box)((Component)made).Node;
        Sample.Fill(root, isLong);
        return root;
    }

    /// <summary>Puts as many templates on one page as fit, and removes them from the list.</summary>
    static void FillPage(Box screen, List<string> slots, bool isLong)
    {
        var page = screen.Add(new Box { Style = Styles.GalleryPage });
        float x = Gap, y = Gap, row = 0;
        while (slots.Count > 0)
        {
            var root = AddSample(page, slots[0], isLong);
            screen.LayoutNow();
            var size = Vector2.Max(root.Size, new(70, 20));
            if (x + size.X > screen.Size.X && x > Gap) (x, y, row) = (Gap, y + row + Gap + Caption, 0);
            if (y + size.Y + Caption > screen.Size.Y && y > Gap)
            {
                root.Destroy();
                return;
            }
            (root.Width, root.Height, root.Anchor, root.Margin) = (root.Size.X, root.Size.Y, Anchor.TopLeft, new(x, y, 0, 0));
            page.Add(new Label { Style = Styles.Quiet, FontSize = 11, Text = slots[0], Wraps = false,
                Width = size.X, Anchor = Anchor.TopLeft, Margin = new(x, y + size.Y + 3, 0, 0) });
            x += size.X + Gap;
            row = MathF.Max(row, size.Y);
            slots.RemoveAt(0);
        }
    }
}
