/*
 * Adds three frame times to the bench's table: two for scenes full of copies of one attacking
 * item, and one for the window of the shooting range.
 */
using Game;

namespace Desktop;

/// <summary>Measures the tools for developers: a hundred copies of an item, and the shooting range.</summary>
sealed partial class Bench
{
    void MeasureWorkbench()
    {
        foreach (var (name, what) in new[] { ("TURRET_1_L1", "guns firing"), ("STUNT_DOG", "bodies from a file") })
        {
            Workbench bench = new() { Count = 100, Chosen = { Catalogue.Items.instance.GetItemByName(name)!.itemId } };
            SceneController.instance!.sceneLoadHelper.LoadWorkbench(bench, Workbench.Grounds[0]);
            // Timing must wait until the copies exist, the transition is over and no picture is
            // pending.
            Load(() => bench.Copies.Count > 0 && TransitionWindowCtrl.instance is null && window.Scene!.Waiting == 0);
            bench.SetTarget(true);
            bench.Animate(Catalogue.SceneItemState.Attack);
            Play(300);
            // Play clears the times when it starts, so only this second run counts; the first lets
            // the scene settle.
            Play(300);
            table.Add($"frame with {bench.Copies.Count} {what}", Median(_times) * _pace, "ms, median", 33);
        }
        GoHome();
        UIController.instance!.ShowShootingRangeWindow();
        Play(120);
        Play(150);
        table.Add("frame in the shooting range", Median(_times) * _pace, "ms, median", 16);
        Gallery.CloseWindows(app);
    }
}
