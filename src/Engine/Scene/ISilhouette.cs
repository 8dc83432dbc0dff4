using System.Numerics;

namespace Engine;

/// <summary>Knows where the pictures of a look are solid. Whoever draws the scene may give it to a look with them.</summary>
public interface ISilhouette
{
    /// <param name="at">From the place of the thing, as <see cref="Iso"/> sees it.</param>
    bool Covers(Vector2 at, float heading, float phase);
}
