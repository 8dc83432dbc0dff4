using System.Numerics;

namespace Engine;

/// <summary>Tells where the pictures of a look are opaque. The renderer can implement it in <see cref="Look.Pictures"/>.</summary>
public interface ISilhouette
{
    /// <summary>Returns true if the picture is opaque at this point. Small gaps may count as opaque, too.</summary>
    /// <param name="at">Position in the view relative to the thing; see <see cref="Iso"/>.</param>
    bool Covers(Vector2 at, float heading, float phase);
}
