using System.Numerics;

namespace Models;

/// <summary>Small pictures of single objects without a background, for cards, lists and buttons.</summary>
public static class Cards
{
    const int Size = 256, Large = 768, IconSize = 128;

    /// <summary>Lower edge of a portrait, and minimum height of its area, in units.</summary>
    const float Chest = 0.37f, Face = 0.66f;

    public static IEnumerable<Poster> Icons =>
        Models.Icons.All.Select(static icon => Fit(icon.Name, IconSize, 6, 0, () => Build(icon.Make), new(-1.1f, -1.1f, 2.2f, 2.2f)));

    /// <summary>Returns the picture of a prize, which is modelled in a box from -1 to 1.</summary>
    internal static Poster Prize(string name, Action<Building> make) =>
        Fit(name, 512, 6, 0, () => Build(make), new(-1.08f, -1.08f, 2.16f, 2.16f));

    /// <summary>Returns a large version of a card for windows. People are shown from head to foot.</summary>
    /// <param name="picture"><inheritdoc cref="Of"/></param>
    public static Poster? Portrait(string picture) =>
        Cast.Find(picture) is { } man ? Talkers.Stand(picture, man, Pose.Of("idle", 0, man.Grip), -24) with { Width = 640, Height = 960 }
            : Of(picture) is { } card ? card with { Width = Large, Height = Large } : null;

    /// <summary>Returns the picture of an item, or null if there is no model with this name.</summary>
    /// <param name="picture">Name of the picture in the catalogue, which is the name of a model without a clip.</param>
    public static Poster? Of(string picture)
    {
        if (Cast.Find(picture) is { } man)
        {
            Func<ModelBuilder> bust = () => Build(kit => Figures.Bust(kit, man));
            float side = MathF.Max(Face, bust().Vertices.Max(static it => it.Position.Y) - Chest + 0.03f); // some hats are tall
            return Fit(picture, Size, 4, -22, bust, new(-side / 2, Chest, side, side));
        }
        if ((Kinds.Find(picture) ?? Kinds.Find($"{picture}/idle")) is not { } kind) return null;
        // Moving models face +x; others have their front towards +z.
        return Fit(picture, Size, 32, kind.Moves && !kind.HasFixedBase ? 62 : 45, () => kind.Make(kind.HasFixedBase ? 0.2f : 0));
    }

    /// <summary>Returns a square picture in which a model is as large as possible.</summary>
    /// <param name="pitch">Angle in degrees from which the camera looks down.</param>
    /// <param name="yaw">Angle in degrees by which the camera is moved to the right around the model.</param>
    /// <param name="area">Visible part of the picture plane, as lower left
    /// corner (X, Y) and size (Z, W) in units. Null for the whole model.</param>
    static Poster Fit(string name, int size, float pitch, float yaw, Func<ModelBuilder> make, Vector4? area = null)
    {
        const float Field = 10, Rim = 1.1f;
        var turn = Matrix4x4.CreateRotationX(-pitch * MathF.PI / 180) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180);
        Vector3 right = Vector3.TransformNormal(Vector3.UnitX, turn),
            up = Vector3.TransformNormal(Vector3.UnitY, turn), toEye = Vector3.TransformNormal(Vector3.UnitZ, turn);
        Lazy<ModelBuilder> kit = new(make); // built only once, although it is used several times
        Vector3 middle;
        float half;
        if (area is { } part) (middle, half) = (right * (part.X + part.Z / 2) + up * (part.Y + part.W / 2), part.Z / 2);
        else
        {
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var vertex in kit.Value.Vertices)
            {
                Vector3 seen = new(Vector3.Dot(vertex.Position, right),
                    Vector3.Dot(vertex.Position, up), Vector3.Dot(vertex.Position, toEye));
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
            var center = (low + high) / 2;
            middle = right * center.X + up * center.Y + toEye * center.Z;
            half = MathF.Max(high.X - low.X, high.Y - low.Y) / 2 * Rim;
        }
        return new(name, size, size, middle + toEye * (half / MathF.Tan(Field / 2 * MathF.PI / 180)), middle, Field)
        {
            Objects = [new(name, () => kit.Value)],
            IsTransparent = true,
            Light = PosterLight.Day,
        };
    }

    static Building Build(Action<Building> model)
    {
        Building kit = new() { DetailReduction = -1 };
        model(kit);
        return kit;
    }
}
