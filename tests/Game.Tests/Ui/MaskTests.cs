/*
 * Checks the blurred picture that masks put behind menus and windows: when it is taken, when the
 * scene may be hidden, and where the mask lies while a menu fades out. Photographs counts the
 * pictures taken during painting. The scene can be hidden only while a mask shows a picture in its
 * place.
 */
namespace Game.Tests;

public class MaskTests
{
    [Fact]
    public void The_scene_behind_a_menu_is_captured_once_and_then_hidden()
    {
        using Layered game = new();
        game.App.Scene.Camera = new();
        FakeGraphics paper = new();
        Painter painter = new(paper);
        Play();
        Assert.Equal(0, paper.Photographs);

        Show("menu");
        Assert.True(game.App.Scene.IsHidden);
        Show("settings"); // the closing menu must not be visible in the blurred picture
        // The menu's picture is used again for the settings, so the count stays at 1.
        Assert.Equal(1, paper.Photographs);
        Assert.True(game.App.Scene.IsHidden);

        MetroOverlayManager.instance!.CloseActiveWindow();
        Assert.True(game.App.Scene.IsHidden); // the menu has not started to fade out
        game.Stage.Play(2 * TestGame.Frame);
        // No frame was painted since the close, so the scene returns through the played frames
        // alone.
        Assert.False(game.App.Scene.IsHidden);
        Play();

        game.Windows.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { noQueue = true });
        Play();
        game.Windows.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { noQueue = true });
        Play();
        // The first scroll window took the second picture and this one the third.
        Assert.Equal(3, paper.Photographs); // the lower window is part of the new blurred picture
        game.Windows.Node.All<ScrollWindowCtrl>()[^1].Close();
        Play();
        Assert.Equal(4, paper.Photographs); // the lower window needs a picture without itself

        PopupOverlayManager.instance!.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions());
        Play();
        PopupOverlayManager.instance.CloseAllActiveWindows();
        Play();
        // Closing the popup must not show the scene while the lower layer still needs it hidden.
        Assert.True(game.App.Scene.IsHidden); // by the mask of the window below

        void Show(string id)
        {
            MetroOverlayManager.instance!.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { windowId = id });
            Play();
        }

        // Paints after every frame, because pictures are taken only while painting; a single long
        // Play would miss the states in between.
        void Play()
        {
            for (float time = 0; time < Layered.WindowTransitionSeconds; time += TestGame.Frame)
            {
                game.Stage.Play(TestGame.Frame);
                painter.Paint(game.App.Screen);
            }
        }
    }

    [Fact]
    public void A_closing_menu_stays_above_the_mask_until_it_has_faded_out()
    {
        using Layered game = new();
        var metro = MetroOverlayManager.instance!;
        metro.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { windowId = "menu" });
        game.Stage.Play(Layered.WindowTransitionSeconds);
        // The node is kept here because the active window changes with the next call.
        var menu = metro.ActiveMetroWindow!.Node;
        metro.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { windowId = "settings" });
        // The position is checked from the moment of the switch and in each frame until the menu
        // is gone. An index below the menu's means that the mask is drawn behind it.
        for (; !menu.IsGone; game.Stage.Play(TestGame.Frame))
            Assert.InRange(game.Open<WindowMaskBlurCtrl>().Node.Index, 0, menu.Index - 1);
    }

    [Fact]
    public void A_closing_page_is_not_part_of_the_blurred_background()
    {
        using Layered game = new();
        var metro = MetroOverlayManager.instance!;
        Show("menu", hasMask: true);
        Show("page", hasMask: false);
        var page = metro.ActiveMetroWindow!.Node;
        metro.GoBack();
        // Three frames are enough for the mask to get its picture but too few for the page to fade
        // out, so both still exist.
        game.Stage.Play(3 * TestGame.Frame);
        var mask = game.Open<WindowMaskBlurCtrl>();
        Assert.NotNull(mask.BlurImage.Sprite);
        Assert.InRange(mask.Node.Index, 0, page.Index - 1); // the mask is below the page, so its picture does not contain it

        void Show(string id, bool hasMask)
        {
            metro.ShowWindow(Templates.ScrollWindow, new ScrollWindowOptions { windowId = id, hasMask = hasMask });
            game.Stage.Play(Layered.WindowTransitionSeconds);
        }
    }
}
