using System.Numerics;

namespace Models;

/// <summary>How somebody fights, which decides how he holds what he holds.</summary>
public enum Grip { Fists, Swing, Aim, Shoulder, Throw, Hands }

/// <summary>
/// Look of one person: chunky, head a third of the height. Hats, faces, weapons and luggage are shapes of their own, so a new
/// person is one line.
/// </summary>
public sealed record Man(Vector3 Skin, Vector3 Jacket, Vector3 Shirt, Vector3 Legs, Vector3 Hair)
{
    public float Wide { get; init; } = 1;
    public float Tall { get; init; } = 1;
    public bool Woman { get; init; }
    public bool Shades { get; init; }

    /// <summary>From -1 for a scowl to 1.</summary>
    public float Smile { get; init; } = 0.3f;

    public Vector3 Iris { get; init; } = Hex(0x5A3A24);

    /// <summary>Collar, lapels and tie; others wear what <see cref="Front"/> says.</summary>
    public bool Suit { get; init; } = true;

    /// <summary>Instead of a human one.</summary>
    public Action<Kit, Man>? Head { get; init; }

    /// <summary>In the frame of the head, whose middle is the origin.</summary>
    public Action<Kit, Man> Hat { get; init; } = Hats.Hair;

    /// <summary>Beard, moustache, mask.</summary>
    public Action<Kit, Man>? Face { get; init; }

    /// <summary>On the chest, in the frame of the body.</summary>
    public Action<Kit, Man>? Front { get; init; }

    /// <summary>On the back.</summary>
    public Action<Kit, Man>? Back { get; init; }

    /// <summary>In the right hand: away from the arm is -y, and z is up when he aims.</summary>
    public Action<Kit, Man>? Held { get; init; }

    public Grip Grip { get; init; }

    /// <summary>Under the feet; he stands as high as it is.</summary>
    public (float Height, Action<Kit, Man> Make)? Board { get; init; }
}
