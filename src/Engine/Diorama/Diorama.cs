using System.Numerics;

namespace Engine;

/// <summary>
/// A small scene of its own: a few models and the camera that looks at them. Model views show it. The light falls from the upper left,
/// wherever the camera stands, and y = 0 is the ground.
/// </summary>
public sealed class Diorama : Node
{
    public Diorama() => Camera = Add(new Camera { FieldOfView = 20 });

    public Camera Camera { get; }

    /// <summary>From 0 to 1: out of reach for the player.</summary>
    public float Grey { get; set; }

    /// <summary>Models stand on ground that takes their shadows.</summary>
    public bool HasGround { get; set; } = true;

    /// <summary>Places the camera before a body that stands upright at the origin, so that all of it is seen however it turns.</summary>
    /// <param name="outline">Of the room that the body takes when it turns: distance from the axis, and height.</param>
    /// <param name="pitch">Degrees from which it is looked down on.</param>
    /// <param name="aspect">Width of the picture, as part of its height.</param>
    public void Frame(ReadOnlySpan<Vector2> outline, float pitch, float aspect)
    {
        const int Rounds = 8;
        const float Rim = 1.04f;
        var (sine, cosine) = MathF.SinCos(pitch * MathF.PI / 180);
        float tangent = MathF.Tan(Camera.FieldOfView * MathF.PI / 360), middle = 0, away = 10;
        for (int round = 0; round < Rounds; round++)
        {
            float top = float.MinValue, bottom = float.MaxValue, side = 0;
            foreach (var at in outline)
            {
                float up = at.Y - middle, level = away - up * sine;
                top = MathF.Max(top, (up * cosine + at.X * sine) / (level + at.X * cosine));
                bottom = MathF.Min(bottom, (up * cosine - at.X * sine) / (level - at.X * cosine));
                side = MathF.Max(side, at.X / level);
            }
            middle += (top + bottom) / 2 * away / cosine;
            away *= MathF.Max((top - bottom) / 2, side / aspect) / tangent * Rim;
            away = MathF.Max(away, 1.5f * outline[^1].Length());
        }
        Camera.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -pitch * MathF.PI / 180);
        Camera.Position = new Vector3(0, middle, 0) + new Vector3(0, sine, cosine) * away;
    }

    /// <summary>From a node inside to the diorama: where the diorama itself lies does not matter.</summary>
    public Matrix4x4 PlaceOf(Node inside)
    {
        var place = Matrix4x4.Identity;
        for (var node = inside; node is not null && node != this; node = node.Parent)
        {
            var local = Matrix4x4.CreateScale(node.Scale) * Matrix4x4.CreateFromQuaternion(node.Rotation);
            local.Translation = node.Position;
            place *= local;
        }
        return place;
    }
}
