using System.Numerics;

namespace Models;

/// <summary>How people hold their weapons and tools. It also determines their movements in a fight.</summary>
public enum Grip { Fists, Swing, Aim, Shoulder, Throw, Hands }

/// <summary>
/// Look of a person. People are chunky, and their heads take up a third of the height. Hats,
/// faces, weapons and luggage are separate shapes, so adding a person takes only one line.
/// </summary>
public sealed record PersonLook(Vector3 Skin, Vector3 Jacket, Vector3 Shirt, Vector3 Legs, Vector3 Hair)
{
    /// <summary>Width of the body, relative to an average person.</summary>
    public float Wide { get; init; } = 1;

    /// <summary>Size, relative to an average person.</summary>
    public float Tall { get; init; } = 1;

    public bool Woman { get; init; }
    public bool HasSunglasses { get; init; }

    /// <summary>Expression of the mouth, from -1 for a scowl to 1 for a broad smile.</summary>
    public float Smile { get; init; } = 0.3f;

    public Vector3 Iris { get; init; } = Hex(0x5A3A24);

    /// <summary>True for a suit with collar, lapels and tie. Other clothes are added by <see cref="Front"/>.</summary>
    public bool Suit { get; init; } = true;

    /// <summary>Replaces the human head; null for people.</summary>
    public Action<ModelBuilder, PersonLook>? Head { get; init; }

    /// <summary>Hat or hairstyle. The origin is the middle of the head.</summary>
    public Action<ModelBuilder, PersonLook> Hat { get; init; } = Hats.Hair;

    /// <summary>Beard, moustache or mask. The origin is the middle of the head.</summary>
    public Action<ModelBuilder, PersonLook>? Face { get; init; }

    /// <summary>Clothes and objects on the chest. The origin is below the chin, on the surface of the jacket.</summary>
    public Action<ModelBuilder, PersonLook>? Front { get; init; }

    /// <summary>Object on the back.</summary>
    public Action<ModelBuilder, PersonLook>? BackGear { get; init; }

    /// <summary>Object in the right hand. It points towards -y, and +z is up while aiming.</summary>
    public Action<ModelBuilder, PersonLook>? HeldObject { get; init; }

    public Grip Grip { get; init; }

    /// <summary>Board under the feet, and the height at which the person stands on it.</summary>
    public (float Height, Action<ModelBuilder, PersonLook> Make)? Board { get; init; }
}
