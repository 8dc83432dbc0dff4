/*
 * Tests a data list that fills rows from items, at once or spread over frames. The tests render
 * repeatedly into one list and check which rows and separators are visible and when the completion
 * callbacks run.
 */
namespace Game.Tests;

public class ListTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void List_rows_are_reused_for_new_items(bool isDeferred)
    {
        using Layered game = new();
        var list = game.Windows.Node.Add(new Column()).Attach(new DataListCtrl());
        int completed = 0;
        list.OnRenderItemsComplete += () => completed++;

        Assert.Equal("a|b|c|d|e", Render(new() { items = ["a", "b", "c", "d", "e"] }));
        var first = list.GetInstance(0);
        // Two rows and the last separator are now hidden, while the third separator stays active
        // although no item follows it.
        Assert.Equal("x|y|z|", Render(new() { items = ["x", "y", "z"] })); // the separator after the third item remains
        Assert.Same(first, list.GetInstance(0));
        // Rendering starts at index 1, so row 0 keeps the "x" of the last call and "-" is not
        // shown. The filled itemsList wins over the empty items. The slice cuts off what follows
        // the third row, such as a separator left over.
        Assert.Equal("x|k|l", Render(new() { itemsList = ["-", "k", "l", "m"], items = [], truncate = 2 }, from: 1)[..5]);
        Assert.Equal("", Render(new() { items = [] }));
        // An empty list also reports its completion.
        Assert.Equal(4, completed);

        string Render(DataListOptions options, int from = 0)
        {
            (options.componentPrefab, options.seperatorPrefab, options.deffered) =
                (static () => new Box().Attach(new Row()), static () => new Box { Name = "|" }, isDeferred);
            list.RenderItems(options, from);
            game.Stage.Play(0.5f);
            string seen = "";
            foreach (var node in list.Node.Children)
                if (node.Active) seen += node.Name == "|" ? "|" : node.Get<Row>()!.GetOptions<DataListItemOptions>()!.item;
            return seen;
        }
    }

    [Fact]
    public void An_interrupted_list_update_completes_only_once()
    {
        using Layered game = new();
        var list = game.Windows.Node.Add(new Column()).Attach(new DataListCtrl());
        string told = "";
        // Nothing is being rendered yet, so the callback runs immediately.
        list.WaitTillRenderingFinish(() => told += "at once ");
        DataListOptions options = new()
        {
            items = ["a", "b", "c"], componentPrefab = static () => new Box().Attach(new Row()), deffered = true
        };
        list.RenderItems(options);
        list.OnRenderItemsComplete += () => told += "complete ";
        list.WaitTillRenderingFinish(() => told += "waited ");
        game.Stage.Play(0.1f);
        // The new call replaces the unfinished one, whose completion is never reported. The waiter
        // registered during the first call is kept and runs after the second, behind the event and
        // the "next" callback.
        list.RenderItems(options);
        list.nextRenderingFinishCallback = () => told += "next ";
        game.Stage.Play(1);
        Assert.Equal("at once complete next waited ", told);
        list.RenderItems(options);
        // Destroying the list while it renders must drop the event as well, which would otherwise
        // add another "complete ".
        list.Node.Destroy();
        game.Stage.Play(1);
        Assert.Equal("at once complete next waited ", told);
    }

    sealed class Row : DataListItemCtrl;
}
