/*
 * Selects, drags, turns, buys and upgrades walls in a hood with saved data, and checks that a row
 * keeps together. Choose selects a wall with its row, Drag raises the camera events of a drag, and
 * Release clears the selection, which settles the move or takes it back. Other tests click and
 * drag on the screen through commands to Home.Do. The names of walls, such as wall_1_64 with its
 * row of nine, come from the saved hood, so the tests depend on its layout. Several end by
 * comparing the state with that after a restart.
 */
using System.Numerics;

namespace Play.Tests;

/// <summary>Rows of walls are selected, moved, turned and upgraded together. The server accepts a whole row or none of it.</summary>
public sealed class WallTests : IDisposable
{
    readonly Home _home = new(start: "month");
    readonly CameraController _camera;

    public WallTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _camera = CameraController.instance!;
    }

    public void Dispose() => _home.Dispose();

    /// <summary>
    /// Read at each use instead of being stored, so it follows a change of the instance.
    /// </summary>
    static SceneController Scene => SceneController.instance!;

    [Fact]
    public void A_row_of_walls_moves_together_and_returns_if_it_is_blocked()
    {
        var row = Choose("wall_1_64");
        Assert.Equal(9, row.Count);
        Assert.All(row, static wall => Assert.True(wall.renderHelper.IsSelected));
        var places = PlacesOf(row);

        Drag(new(0, 0, 1)); // free ground
        Release();
        Assert.Equal(places.Select(static place => place + Vector3.UnitZ), PlacesOf(row));
        Assert.All(row, static wall => Assert.False(wall.renderHelper.IsSelected));
        // The blocked move has to return to here, and not to where the row stood at first.
        places = PlacesOf(row);

        // Release has cleared the selection, so the row is chosen again.
        Choose("wall_1_64");
        Drag(new(4, 0, -1)); // some of the walls overlap the next row
        // During a drag the grid still names other items, or none, in the cells below the row. The
        // walls are entered there only when the move is settled.
        Assert.All(row,
            static wall => Assert.NotSame(wall, Scene.grid.GetCellAt((int)wall.GetPosition().X, (int)wall.GetPosition().Z)!.sceneItem));
        Release();
        Assert.Equal(places, PlacesOf(row));
        Assert.True(_home.Shows("in the way"));
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Theory]
    [InlineData("new")]
    [InlineData("row")]
    [InlineData("editor")]
    public void Fences_can_be_dragged_by_the_arrows_around_them(string kind)
    {
        if (kind == "editor") OpenEditor();
        if (kind == "new") Scene.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        else Choose("wall_1_64");
        _home.Play(1);
        var fence = Scene.eventsHelper.selectedItem!;
        // A new fence stands alone, while the other two cases take the whole row, from its first
        // to its last wall.
        var cells = (kind == "new" ? [fence] : Scene.wallHelper.GetRowItems()).Select(static wall => wall.GetPosition()).ToList();
        // The arrow lies 1.7 beyond the highest z and halfway along the row. The 1 accounts for
        // the width of the last cell: walls from x = 3 to 11 have their middle at 7.5.
        var arrow = _camera.SceneCamera.ToScreen(new((cells[0].X + cells[^1].X + 1) / 2, 0, cells.Max(static cell => cell.Z) + 1.7f));
        var (place, view) = (fence.GetPosition(), _camera.Middle);
        _home.Do($"drag 0 -100 {(int)arrow.X} {(int)arrow.Y}");
        Assert.NotEqual(place, fence.GetPosition());
        // The drag has to grip the fence. If it missed the arrow, it would scroll the view
        // instead.
        Assert.Equal(view, _camera.Middle);
    }

    [Fact]
    public void Fences_can_be_placed_with_quick_successive_clicks()
    {
        Scene.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(1);
        // The centre of the button is counted from the middle of the screen, and the drag command
        // from its corner, so half the screen is added.
        var at = PlacementBarCtrl.instance!.AcceptButton.Seen.Center + _home.App.Screen.Pixels / 2;
        var display = PlayModeOverlayWindowCtrl.instance!;
        // Noted while a fence is being placed, i.e. when the buttons are out of the way.
        float aside = display.BottomRight.Offset.Y;
        var view = CameraController.instance!.Middle;
        for (int i = 0; i < 4; i++)
        {
            _home.Play(0.1f);
            var fence = Scene.eventsHelper.buyItem;
            // A drag by 0 pixels is a click. It goes to the same point each time, whether or not
            // the bar is ready for the next fence.
            _home.Do($"drag 0 0 {(int)at.X} {(int)at.Y}");
            _home.PlayUntil(() => Scene.eventsHelper.buyItem != fence, "the next fence");
            Assert.Equal(aside, display.BottomRight.Offset.Y); // the buttons don't return between two fences
            Assert.Equal(view, CameraController.instance.Middle);
        }
    }

    /// <summary>The player clicks again before the server has confirmed the first fence.</summary>
    [Theory, InlineData(true, 2), InlineData(false, 1)]
    public void Clicks_during_the_payment_of_a_fence_count_for_the_next_one(bool accept, int bought)
    {
        var events = Scene.eventsHelper;
        int fence = Items.instance.GetItemByName("WALL_1")!.itemId, before = Count();
        events.PlaceSceneItemForPurchase(fence);
        _home.Play(1);
        // Starts the payment. The click below follows without a frame in between, so it meets a
        // purchase that is still open.
        events.OnAcceptPlacement(events.buyItem!, accept: true);
        var bar = PlacementBarCtrl.instance!;
        (accept ? bar.AcceptButton : bar.CancelButton).Click.Raise();
        _home.Play(1);
        // The fence on offer is counted as well and is subtracted. Accepting twice buys two and
        // offers a third; accepting and then cancelling buys one and offers none.
        Assert.Equal((bought, accept), (Count() - before - (events.buyItem is null ? 0 : 1), events.buyItem is not null));
        Assert.Equal(accept ? bar : null, PlacementBarCtrl.instance);

        int Count() => Scene.itemsHelper.GetGroupedInstances(fence)!.Count;
    }

    /// <summary>An item that only the server knows about is in the way.</summary>
    [Fact]
    public void A_row_refused_by_the_server_returns_to_its_old_position()
    {
        var row = Choose("wall_1_64");
        var places = PlacesOf(row);
        var hidden = Scene.itemsHelper.GetSceneItem("wall_1_70")!;
        // Kept so that the wall can be put back. It is removed only here and not on the server, so
        // this side sees free ground where the server sees a wall.
        var data = hidden.data;
        Scene.itemsHelper.RemoveSceneItem(hidden.instanceId);
        Choose("wall_1_64");
        Drag(new(3, 0, 0)); // the last wall of the row gets to the position of the hidden one
        Release();
        // The move is first accepted here and taken back when the answer arrives, so the old
        // places can be checked only after the message.
        _home.PlayUntil(() => _home.Shows("Invalid Scene Items Position"), "the server's no");
        Assert.Equal(places, PlacesOf(row));
        // Both sides have to know the same items again before the state is compared.
        Scene.itemsHelper.AddSceneItem(data, "wall_1_70", User.instance.userId);
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Fact]
    public void A_row_of_walls_can_be_rotated_and_upgraded()
    {
        var row = Choose("wall_1_64");
        var middle = Scene.itemsHelper.GetSceneItem("wall_1_64")!.GetPosition();
        Scene.wallHelper.RotateRow();
        // A quarter turn brings the whole row into the column of wall_1_64. Three more complete
        // the circle and have to end at the starting point, without any drift from rounding.
        Assert.All(row, wall => Assert.Equal(middle.X, wall.GetPosition().X));
        Scene.wallHelper.RotateRow();
        Scene.wallHelper.RotateRow();
        Scene.wallHelper.RotateRow();
        Assert.Equal(middle, Scene.itemsHelper.GetSceneItem("wall_1_64")!.GetPosition());

        // Cash, cost and level are read before the upgrade changes them. One level stands for the
        // row, as all its walls are expected to end exactly one above it.
        long cash = User.instance.stats.cash, cost = Scene.wallHelper.EvalUpgradeCostForSelectedWalls();
        int level = row[0].itemConf!.masteryLevel;
        Assert.True(cost > 0);
        _home.Do("wait 0.5; click UPGRADE ROW; click Yes, Continue");
        _home.PlayUntil(() => row.TrueForAll(wall => wall.itemConf!.masteryLevel == level + 1), "the better row");
        Assert.Equal(cash - cost, User.instance.stats.cash);
        Release();
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Fact]
    public void Walls_upgrade_instantly_and_fences_can_be_browsed()
    {
        var piece = Scene.itemsHelper.GetSceneItem("wall_1_64")!;
        int level = piece.itemConf!.masteryLevel;
        Scene.eventsHelper.SetSelectedItem(piece);
        _home.Do("wait 0.5; click UPGRADE; wait 1; click CashAmount; wait 1");
        Assert.Equal(level + 1, piece.itemConf!.masteryLevel);

        var fence = Scene.itemsHelper.GetSceneItem("wall_2_1")!;
        Scene.eventsHelper.SetSelectedItem(fence);
        _home.Do("wait 0.5; click NEXT; wait 0.5");
        // NEXT has to find a different fence that is electric too, and PREVIOUS has to lead back
        // to the very same object.
        Assert.True(Scene.eventsHelper.selectedItem is { wallHelper.IsElectric: true } next && next != fence);
        _home.Do("click PREVIOUS; wait 0.5");
        Assert.Same(fence, Scene.eventsHelper.selectedItem);
    }

    /// <summary>The server is only notified when the whole layout is set active.</summary>
    [Fact]
    public void Rows_of_walls_can_be_moved_in_the_layout_editor()
    {
        OpenEditor();
        Scene.eventsHelper.SetSelectedItem(Scene.itemsHelper.GetSceneItem("wall_1_65")!);
        // Two quarter turns leave the row on a line parallel to its first one. The places are
        // noted afterwards, so only the drag is measured.
        _home.Do("wait 0.3; click SELECT ROW; wait 0.3; click TURN; wait 0.3; click TURN; wait 0.3");
        var row = Scene.wallHelper.GetRowItems().ToList();
        var places = PlacesOf(row);
        Assert.Equal(9, row.Count);
        Drag(new(0, 0, 1));
        Release();
        Assert.Equal(places.Select(static place => place + Vector3.UnitZ), PlacesOf(row));
    }

    /// <summary>The next wall is offered next to the last one, so that each wall of a row takes only one click.</summary>
    [Fact]
    public void The_next_wall_is_offered_next_to_the_last_one()
    {
        var events = Scene.eventsHelper;
        _home.Do("look -10 -20"); // free ground
        events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        List<Vector3> places = [];
        for (int i = 0; i < 4; i++)
        {
            var piece = events.buyItem!;
            places.Add(piece.GetPosition());
            _home.Play(0.4f);
            _home.Do("click AcceptButton");
            // A different object on offer shows that the purchase is done. Clicking earlier would
            // count for the same piece.
            _home.PlayUntil(() => events.buyItem != piece, "the next piece");
        }
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.Equal(1, Vector3.Distance(pair.First, pair.Second)));
        // The first step is left out: only from the second one on does the row have a direction to
        // continue in.
        Assert.Equal(places[2] - places[1], places[3] - places[2]);
        // After four purchases a fifth piece is on offer, which must not be saved.
        _home.Do("wait 0.5; click CancelButton");
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    void OpenEditor()
    {
        _home.Do("open EditModeWindowBase; click Yes, Continue");
        _home.PlayUntil(static () => Scene.sceneMode == SceneModes.BaseEdit, "the editor");
        _home.PlayUntilSceneIsVisible();
    }

    /// <summary>
    /// The wall is selected on its own first and then extended to its row. The result is a new
    /// list, which tests go on using after the selection is cleared.
    /// </summary>
    static List<SceneItemBaseCtrl> Choose(string wall)
    {
        var piece = Scene.itemsHelper.GetSceneItem(wall)!;
        Scene.eventsHelper.SetSelectedItem(piece);
        Scene.wallHelper.EnableRowSelectionMode(true, piece);
        return [.. Scene.wallHelper.GetRowItems()];
    }

    static List<Vector3> PlacesOf(List<SceneItemBaseCtrl> row) => [.. row.Select(static wall => wall.GetPosition())];

    /// <summary>
    /// Moves the selected item by the given way, relative to its present place, and the row follows
    /// it. The move isn't settled until Release is called.
    /// </summary>
    void Drag(Vector3 way)
    {
        var item = Scene.eventsHelper.selectedItem!;
        var from = item.GetPosition();
        _camera.OnItemDragStart.Raise(new(item, from));
        _camera.OnItemMove.Raise(new(item, from + way));
        _camera.OnItemDragStop.Raise(new(item));
    }

    void Release()
    {
        Scene.eventsHelper.SetSelectedItem(null);
        _home.Play(0.5f);
    }
}
