/*
 * Shows two figures in a line-up, lets them fall, and compares their depths before and after.
 */
namespace Game.Tests;

public sealed class LineUpTests
{
    /// <summary>People fall backwards, but the head of a dog lies towards the camera.</summary>
    [Fact]
    public void A_fallen_dog_lies_further_back_than_people()
    {
        using TestGame game = new();
        ModelView view = game.Screen.Add(new ModelView { Width = 960, Height = 318 });
        var crew = view.Attach(new LineUpCtrl());
        crew.Show(["merc-1", "merc-6"]);
        Model[] fallen = [.. view.Diorama.All<Model>()];
        // The outlines are replaced before the first frame, so the result does not depend on the
        // figures' pictures.
        fallen[0].Outline = [new(0.6f, 1.4f)];
        fallen[1].Outline = [new(0.5f, 0.7f)];
        game.Play(0.1f);
        var standing = Depths();
        crew.LieDown();
        game.Play(0.1f);
        // The first figure keeps its Z, and only the second moves back by 0.5.
        Assert.Equal([standing[0], standing[1] - 0.5f], Depths());

        float[] Depths() => [.. fallen.Select(static one => one.Position.Z)];
    }
}
