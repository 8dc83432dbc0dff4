namespace Catalogue;

/// <summary>Cash, product and stamina are kept only up to a limit.</summary>
public static class Storage
{
    /// <summary>What of an amount finds room. What is there beyond the limit already stays.</summary>
    public static long Fit(long amount, long held, long limit) => Math.Clamp(limit - held, 0, amount);
}
