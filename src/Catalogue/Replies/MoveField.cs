namespace Catalogue;

/// <summary>Field names for units that leave their camp or return to it.</summary>
public static class MoveField
{
    public const string Camp = "ic", Unit = "iid", Count = "rc";
}
