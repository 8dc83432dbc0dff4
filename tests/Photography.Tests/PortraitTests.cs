using System.Numerics;
using Engine;

namespace Photography.Tests;

/// <summary>Large pictures of single things.</summary>
public sealed class PortraitTests
{
    /// <summary>
    /// A window shows the picture until the 3D model is ready. If their positions differed, the thing would jump each time a window opens.
    /// </summary>
    /// <param name="pitch">Of the camera of a preview, like the next two values.</param>
    [Theory]
    [InlineData("tc/7", "", 32, 0, 10), InlineData("pub/3", "", 32, 0, 10), InlineData("turret-2/3", "aim", 32, 0, 10),
        InlineData("merc-1", "idle", 2.5f, 24, 15), InlineData("boss-1", "idle", 2.5f, 24, 15)]
    public void A_portrait_has_the_same_position_as_the_3D_model(string look, string clip, float pitch, float yaw, float field)
    {
        var kind = Kinds.Find(clip == "" ? look : $"{look}/{clip}")!;
        using var plan = ModelMesh.Of(kind, kind);
        Diorama preview = new() { Pitch = pitch, Yaw = yaw };
        preview.Camera.FieldOfView = field;
        preview.Subject = preview.Add(new Model { Outline = plan.Outline });
        preview.Frame(clip == "idle" ? Portraits.StageAspect : 1);
        Matrix4x4.Invert(preview.PlaceOf(preview.Camera), out var view);
        var body = HeightsOf(plan.Places[..plan.Corners.Length].ToArray().Select(static place => place.Position), view, field);

        var portrait = Portraits.Find(look)!;
        var stand = portrait.Objects[0];
        var turn = Matrix4x4.CreateRotationY(stand.Yaw * MathF.PI / 180);
        var picture = HeightsOf(stand.Make().Vertices.Select(vertex => Vector3.Transform(vertex.Position, turn)),
            Matrix4x4.CreateLookAt(portrait.Eye, portrait.Target, Vector3.UnitY), portrait.FieldOfView);
        Assert.Equal(body.Low, picture.Low, 0.03f);
        Assert.Equal(body.High, picture.High, 0.03f);
    }

    /// <returns>Lowest and highest point. The height of the picture ranges from -1 to 1.</returns>
    static (float Low, float High) HeightsOf(IEnumerable<Vector3> points, Matrix4x4 view, float field)
    {
        var seen = view * Matrix4x4.CreatePerspectiveFieldOfView(field * MathF.PI / 180, 1, 0.01f, 1000);
        var heights = points.Select(point => Vector4.Transform(new Vector4(point, 1), seen)).Select(static at => at.Y / at.W).ToList();
        return (heights.Min(), heights.Max());
    }
}
