using System.Numerics;

namespace Engine;

/// <summary>What a player's hands do in a frame, played by a tool or a test instead of the devices.</summary>
/// <param name="Position">In pixels from the lower left.</param>
/// <param name="Typed">The text that the keyboard sends.</param>
public readonly record struct Hand(Vector2 Position, bool Down = false, float Wheel = 0, Key? Key = null, string Typed = "")
{
    static readonly Key[] Keys = Enum.GetValues<Key>();

    public void Feed(App app)
    {
        app.Pointer.Feed(Position, Down, Wheel);
        if (Typed is { Length: > 0 }) app.Keys.Feed(Typed);
        foreach (var key in Keys) app.Keys.Feed(key, key == Key);
    }
}
