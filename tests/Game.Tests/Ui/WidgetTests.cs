/*
 * Shows one singleton window twice through Show and steps the game clock to watch its Note widgets
 * appear. The ids given to Show become item ids of notes, which are then counted and looked up by
 * type or id.
 */
namespace Game.Tests;

public class WidgetTests
{
    [Fact]
    public void Widgets_are_created_one_by_one_and_reused_with_their_window()
    {
        using Layered game = new();
        Show("a", "b", "c");
        var seen = new List<int>();
        // The count is taken before the stage plays on, so the first value is 0 and the list stays
        // at 3 once all notes exist.
        for (int i = 0; i < 5; i++, game.Stage.Play(0.1f)) seen.Add(game.App.Screen.All<Note>().Count);
        Assert.Equal([0, 1, 2, 3, 3], seen);
        var first = game.App.Screen.Down<Note>()!;
        first.Close(); // closes the window that contains it
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Null(game.App.Screen.Down<Note>());

        Show("x", "y");
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Same(first, game.App.Screen.Down<Note>());
        // Two ids for three existing notes: the first two are renamed and the third keeps "c".
        Assert.Equal(["x", "y", "c"], game.App.Screen.All<Note>().Select(static note => note.GetItemId()));
        Assert.Same(first, game.App.Screen.All<Note>()[2].Up<ClosableWindowCtrl>()!.Down<Note>("x"));
        Assert.Null(first.Up<Note>("y"));

        void Show(params string[] ids) => game.Windows.ShowWindow(Window, new()
        {
            singleton = "notes",
            widgets = [.. ids.Select(static id => new ClosableWindowOptionsWidget { prefab = static () => new Box().Attach(new Note()),
                options = new() { itemId = id } })],
        });
    }

    static ClosableWindowCtrl Window()
    {
        Box box = new() { Width = 200, Height = 200 };
        return box.Attach(new ClosableWindowCtrl { ContentGroup = box.Add(new Column()) });
    }

    sealed class Note : WidgetItemCtrl;
}
