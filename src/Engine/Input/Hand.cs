using System.Numerics;

namespace Engine;

/// <summary>The input of one frame, sent by a tool or a test in place of the devices.</summary>
/// <param name="Position">Pointer position in pixels from the lower left corner.</param>
/// <param name="Typed">Text that was typed.</param>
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
