namespace Catalogue;

/// <summary>
/// The cells of a hood that can be built on. The range is the same along x and z. Sea, coast road and city lie around it.
/// </summary>
public static class BuildingArea
{
    public const int First = -24, Last = 23;

    /// <summary>First cell beyond the area.</summary>
    public const int End = Last + 1;

    public const int Side = End - First;

    public static bool IsInside(int x, int z) => x is >= First and <= Last && z is >= First and <= Last;
}
