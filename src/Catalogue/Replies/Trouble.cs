namespace Catalogue;

/// <summary>Why a call was not answered. Nothing has been done, so the game may make it again.</summary>
public static class Trouble
{
    public const string Code = "__err";

    /// <summary>Another program holds the saved games for a moment.</summary>
    public const string Busy = "lock";

    /// <summary>They cannot be read or written. The player reads why, and may be able to help it.</summary>
    public const string Disk = "saves", Title = "title", Message = "message";

    /// <summary>1: they are lost, and he can only begin anew.</summary>
    public const string IsLoss = "loss";
}
