namespace Catalogue;

/// <summary>The cells of a hood that can be built on, the same along x and z. Round them lie sea, coast road and city.</summary>
public static class BuildingArea
{
    public const int First = -24, Last = 23;

    /// <summary>The first cell beyond it.</summary>
    public const int End = Last + 1;

    public const int Side = End - First;

    public static bool IsInside(int x, int z) => x is >= First and <= Last && z is >= First and <= Last;
}
