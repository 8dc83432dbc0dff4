/*
 * Checks the model views from camera to painted picture: that the camera frames a model from all
 * round, how turning and dragging add up, how clips blend, which views are listed, and when a
 * rendered picture replaces the placeholder. The first test does the projection itself, and the
 * others step a TestGame and read the state of the view.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ModelViewTests
{
    /// <summary>The outline of a house with a tower: wide at its base, high in the middle.</summary>
    static readonly Vector2[] House = [new(2.7f, 0), new(2.6f, 3), new(0.4f, 6)];

    [Theory]
    [InlineData(8, 1, 1), InlineData(24, 0.5f, 1.5f), InlineData(40, 2, 1), InlineData(24, 0.3f, 0.2f)]
    public void The_whole_model_is_visible_from_every_side(float pitch, float aspect, float size)
    {
        var outline = Array.ConvertAll(House, at => at * size);
        Diorama diorama = new() { Pitch = pitch, Yaw = 70 };
        diorama.Subject = diorama.Add(new Model { Outline = outline });
        diorama.Frame(aspect);
        // The view matrix is the inverse of the camera's place: it takes points from the world
        // into the space of the camera.
        Matrix4x4.Invert(diorama.PlaceOf(diorama.Camera), out var view);
        var seen = view * Matrix4x4.CreatePerspectiveFieldOfView(diorama.Camera.FieldOfView * MathF.PI / 180, aspect, 0.01f, 1000);
        float furthest = 0;
        foreach (var at in outline)
        {
            for (int side = 0; side < 24; side++)
            {
                var (sine, cosine) = MathF.SinCos(side * MathF.Tau / 24);
                // Each outline point is a radius and a height, swung around the vertical axis in
                // steps of 15 degrees. For example, (2.7, 0) at side 6 lies at x = 2.7, z = 0.
                var point = Vector4.Transform(new Vector4(at.X * sine, at.Y, at.X * cosine, 1), seen);
                // A point behind the camera has a negative W, and the division below would make it
                // look visible.
                Assert.True(point.W > 0);
                // After the division by W, the edges of the picture lie at -1 and 1, so the
                // largest value tells how far the model reaches towards them.
                furthest = MathF.Max(furthest, MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Y)) / point.W);
            }
        }
        Assert.InRange(furthest, 0.85f, 1); // also fills the picture
    }

    [Fact]
    public void A_model_rotates_automatically_and_by_dragging()
    {
        using TestGame stage = new();
        var view = stage.Screen.Add(new ModelView { Look = "pub/3", Width = 200, Height = 200, Turn = 10, Spin = 20, Turnable = true });
        stage.Play(2);
        // Two seconds at 20 degrees per second, added to the initial 10, make 50.
        Assert.Equal(50, view.Turn, 0.01f);
        view.Spin = 0;
        stage.MovePointer(view, down: true);
        stage.MovePointer(view, down: true, beside: new(20, 0)); // a drag only begins after a small distance
        // Measured once the drag has begun, so the distance needed to start it does not count.
        // From 20 to 50 the pointer moves 30 pixels, which turn the model by 30 degrees.
        float before = view.Turn;
        stage.MovePointer(view, down: true, beside: new(50, 0));
        Assert.Equal(before + 30, view.Turn, 0.01f);
        stage.MovePointer(view, down: false, beside: new(50, 0));
        stage.Play(2);
        Assert.True(view.Turn > before + 35, "it glides on");
        float end = view.Turn;
        // The glide must come to a full stop, since a view that kept turning by tiny amounts would
        // fail the exact comparison.
        stage.Play(1);
        Assert.Equal(end, view.Turn);
        Assert.Equal(0, stage.App.Busy);

        stage.MovePointer(view, down: true);
        stage.MovePointer(view, down: true, beside: new(50, 0));
        stage.Play(0.2f); // held still, it stays where it was put
        end = view.Turn;
        stage.MovePointer(view, down: false, beside: new(50, 0));
        stage.Play(1);
        Assert.Equal(end, view.Turn);
    }

    [Fact]
    public void Clips_repeat_or_end_and_blend_into_the_next_one()
    {
        using TestGame stage = new();
        var model = stage.Screen.Add(new ModelView { Look = "merc-1" }).Model;
        // The clip takes two seconds, so after three it is halfway through its second round, at
        // phase 0.5.
        model.Play("walk", 2);
        Assert.Equal(0, model.Before.Share);
        stage.Play(3);
        Assert.Equal(0.5f, model.Phase, 0.01f);
        model.Play("attack", 1, repeats: false);
        // The interrupted clip keeps its phase and starts with the full share, which then falls to
        // 0 as the new one takes over.
        Assert.Equal(("walk", 0.5f, 1f), (model.Before.Clip, MathF.Round(model.Before.Phase, 2), model.Before.Share));
        stage.Play(0.1f);
        Assert.InRange(model.Before.Share, 0.1f, 0.9f);
        stage.Play(5);
        // A clip that does not repeat stays at its end, phase 1, however long the game goes on.
        Assert.Equal((1, 0), (model.Phase, model.Before.Share));
    }

    /// <summary>The renderer reads this list in every frame, so it must only contain active views.</summary>
    [Fact]
    public void Only_active_model_views_are_listed()
    {
        using TestGame stage = new();
        var view = stage.Screen.Add(new ModelView());
        Assert.Equal(1, stage.App.ModelViews.Length);
        view.Active = false;
        Assert.Equal(0, stage.App.ModelViews.Length);
        // Active again before it is destroyed, so that the last check is about the destruction and
        // not about the earlier switch.
        view.Active = true;
        view.Destroy();
        Assert.Equal(0, stage.App.ModelViews.Length);
    }

    [Fact]
    public void A_placeholder_sprite_is_shown_until_the_model_is_rendered()
    {
        using TestGame stage = new();
        FakeGraphics paper = new();
        Painter painter = new(paper);
        var card = Sprite.Named("card-of-a-house");
        // 10 by 20 pixels of four bytes each are 800 bytes. Fitted into the 200 by 200 view, the
        // card becomes 100 wide and 200 high.
        painter.Pages.Add(card, 10, 20, new byte[800]);
        var view = stage.Screen.Add(new ModelView { Look = "pub/3", Width = 200, Height = 200, Sprite = card });
        stage.Play(0.1f);
        painter.Paint(stage.Screen);
        Assert.Equal(new Vector2(100, 0), Assert.Single(paper.Last).Across); // keeps its proportions
        view.Picture = Sprite.OfPage(7, 200, 200);
        stage.Play(1);
        painter.Paint(stage.Screen);
        Assert.Equal(new Vector2(200, 0), Assert.Single(paper.Last).Across);
        Assert.Equal(0, TestGame.Allocates(() => { stage.App.Step(TestGame.Frame); view.Settle(); painter.Paint(stage.Screen); }));
    }
}
