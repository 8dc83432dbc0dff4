using System.Numerics;

namespace Engine;

/// <summary>
/// A small separate 3D scene with its own camera, shown by a <see cref="ModelView"/>. The
/// light comes from the upper left of the camera, wherever it is. The ground is at y = 0.
/// </summary>
public sealed class Diorama : Node
{
    public Diorama() => Camera = Add(new Camera { FieldOfView = 20 });

    public Camera Camera { get; }

    /// <summary>The model that the camera shows completely, however the model turns. If null, the camera is not moved.</summary>
    public Model? Subject { get => field.OrNull(); set; }

    /// <summary>Angle in degrees at which the camera looks down on the subject.</summary>
    public float Pitch { get; set; } = 24;

    /// <summary>Angle in degrees by which the camera is moved to the right around the subject.</summary>
    public float Yaw { get; set; }

    /// <summary>How close the camera is, from 0 (whole subject) to 1 (close-up).</summary>
    public float CloseUp { get; set; }

    /// <summary>Height to which a close-up is directed, as a fraction of the subject's height. For people, this is the face.</summary>
    public float CloseUpAt { get; set; } = 0.5f;

    /// <summary>Free space above the subject, as a fraction of its height. Needed for people who jump.</summary>
    public float Air { get; set; }

    /// <summary>Picture behind the models. It fills the whole view.</summary>
    public Sprite? Backdrop { get; set; }

    /// <summary>How grey the picture is, from 0 to 1. For models that are not available to the player.</summary>
    public float Grey { get; set; }

    /// <summary>Uses the light of portraits, with a lamp in front of the subject, instead of the sunlight of the hood.</summary>
    public bool IsPortrait { get; set; }

    /// <summary>Adds a ground on which the models cast shadows.</summary>
    public bool HasGround { get; set; } = true;

    /// <summary>Places the camera so that the subject fits into the view.</summary>
    /// <param name="aspect">Width of the view divided by its height.</param>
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

    /// <summary>Returns the transformation from a descendant to this diorama. The position of the diorama itself is ignored.</summary>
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
