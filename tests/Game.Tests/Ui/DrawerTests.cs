/*
 * Moves a sliding drawer by clicks, drags and direct calls, and checks its position and the events
 * it raises when it has opened or closed. The constructor shows it closed, subscribes to the
 * events and lets it settle, and xUnit runs this for each test case. Most checks follow 0.3 or 0.6
 * seconds of play, by which time a movement is complete.
 */
namespace Game.Tests;

public sealed class DrawerTests : IDisposable
{
    readonly Layered _game = new();
    readonly SlideInWindowCtrl _drawer;
    readonly List<bool> _told = [];

    public DrawerTests()
    {
        SceneOverlayManager.instance!.ShowWindow(Templates.SlideInWindow,
            new SlideInWindowOptions { closeOnInit = true, noQueue = true, hasMask = false, animate = false });
        _drawer = _game.Open<SlideInWindowCtrl>();
        _drawer.OnSliderOpenClose += _told.Add;
        _game.Stage.Play(0.3f);
    }

    /// <summary>
    /// 0 is closed and 1 is fully open, whatever the width.
    /// </summary>
    float Shown => _drawer.Content.Offset.X / _drawer.Content.Size.X;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_click_on_the_handle_toggles_the_drawer_even_while_it_moves()
    {
        _game.Stage.Click(_drawer.HandleButton);
        _game.Stage.Play(0.1f);
        Assert.InRange(Shown, 0.1f, 0.99f);
        Assert.Empty(_told);
        // Reverses the drawer on its way. The opening that was broken off raises no event, so the
        // list at the end holds just the two complete movements.
        _drawer.OnClickHandleButton();
        _game.Stage.Play(0.3f);
        Assert.Equal(0, Shown);
        _drawer.SetOpen(true);
        _game.Stage.Play(0.3f);
        _drawer.SetOpen(false);
        _game.Stage.Play(0.3f);
        Assert.Equal([true, false], _told);
    }

    /// <summary>The positions are fractions of the drawer's width; 0 is closed.</summary>
    [Theory]
    [InlineData(new[] { 0.2f, 0.4f }, true)]
    [InlineData(new[] { 0.6f, 0.5f }, false)]
    [InlineData(new[] { 0.95f, 0.9f }, false)]
    public void A_released_drawer_continues_in_the_last_drag_direction(float[] way, bool opens)
    {
        // The last step decides, not the distance: 0.2 to 0.4 goes on to open although less than
        // half is shown, and 0.95 to 0.9 closes.
        _game.Stage.MovePointer(_drawer.HandleButton, down: true);
        float from = _game.App.Pointer.Position.X, height = _game.App.Pointer.Position.Y;
        foreach (float part in way) Feed(part, down: true);
        Assert.Equal(way[^1], Shown, 0.01);
        // Releases at the last point, so that the release adds no movement of its own.
        Feed(way[^1], down: false);
        _game.Stage.Play(0.3f);
        Assert.Equal((opens, opens ? 1 : 0), (_drawer.isOpen(), Shown));

        void Feed(float part, bool down)
        {
            // Turns a share of the width into pixels, because the pointer works in pixels and the
            // drawer in units.
            _game.App.Pointer.Feed(new(from + part * _drawer.Content.Size.X * _game.App.Screen.PixelsPerUnit, height), down);
            _game.Stage.Play(TestGame.Frame);
        }
    }

    [Fact]
    public void The_drawer_handle_moves_aside_for_menus()
    {
        _game.Hub.ShowMetroButtonsWindow();
        _game.Stage.Play(0.6f);
        Assert.Equal(-20, _drawer.ContentOffset.Offset.X);
        // While the handle is set aside, this click just brings it back and the drawer stays
        // closed; the next one opens it.
        _drawer.OnClickHandleButton();
        _game.Stage.Play(0.6f);
        Assert.Equal((0, 0), (_drawer.ContentOffset.Offset.X, Shown));
        _drawer.OnClickHandleButton();
        _game.Stage.Play(0.6f);
        Assert.True(_drawer.isOpen());
    }
}
