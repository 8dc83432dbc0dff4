namespace Catalogue;

/// <summary>Of units that leave their camp, or come back to it.</summary>
public static class MoveField
{
    public const string Camp = "ic", Unit = "iid", Count = "rc";
}
