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

    /// <summary>The camera stands before it so that all of it is seen, however it turns. Without one it stays where it is.</summary>
    public Model? Subject { get => field.OrNull(); set; }

    /// <summary>Degrees from which the subject is looked down on, and by which the camera stands to the right of it.</summary>
    public float Pitch { get; set; } = 24;

    /// <inheritdoc cref="Pitch"/>
    public float Yaw { get; set; }

    /// <summary>From 0 to 1: how far the camera has come near.</summary>
    public float CloseUp { get; set; }

    /// <summary>Where it comes near, as part of the height: at the face of a person.</summary>
    public float CloseUpAt { get; set; } = 0.5f;

    /// <summary>Room over its head, as part of its height: for somebody who jumps.</summary>
    public float Air { get; set; }

    /// <summary>Fills the picture behind all of it.</summary>
    public Sprite? Backdrop { get; set; }

    /// <summary>From 0 to 1: out of reach for the player.</summary>
    public float Grey { get; set; }

    /// <summary>Lit by a lamp before it, as people are on their portraits, instead of the sun of the hood.</summary>
    public bool IsPortrait { get; set; }

    /// <summary>Models stand on ground that takes their shadows.</summary>
    public bool HasGround { get; set; } = true;

    /// <summary>Places the camera before its subject.</summary>
    /// <param name="aspect">Width of the picture, as part of its height.</param>
    public void Frame(float aspect)
    {
        const int Rounds = 8;
        const float Rim = 1.04f, Near = 0.46f;
        if (Subject is not { Outline: { Length: > 0 } outline }) return;
        var (sine, cosine) = MathF.SinCos(Pitch * MathF.PI / 180);
        float tangent = MathF.Tan(Camera.FieldOfView * MathF.PI / 360), middle = 0, away = 10, high = 0;
        for (int round = 0; round < Rounds; round++)
        {
            float top = float.MinValue, bottom = float.MaxValue, side = 0;
            foreach (var at in outline)
            {
                float up = at.Y - middle, level = away - up * sine;
                top = MathF.Max(top, ((up + at.Y * Air) * cosine + at.X * sine) / (level + at.X * cosine));
                bottom = MathF.Min(bottom, (up * cosine - at.X * sine) / (level - at.X * cosine));
                side = MathF.Max(side, at.X / level);
                high = MathF.Max(high, at.Y);
            }
            middle += (top + bottom) / 2 * away / cosine;
            away = MathF.Max(away * MathF.Max((top - bottom) / 2, side / aspect) / tangent * Rim, 1.5f * outline[^1].Length());
        }
        middle += (high * CloseUpAt - middle) * CloseUp;
        away *= 1 + (Near - 1) * CloseUp;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY,
            Yaw * MathF.PI / 180) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -Pitch * MathF.PI / 180);
        Camera.Rotation = turn;
        Camera.Position = new Vector3(0, middle, 0) + Vector3.Transform(Vector3.UnitZ, turn) * away;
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
