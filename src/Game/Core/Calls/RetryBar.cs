namespace Game;

/// <summary>Tells the player that the game tries to reach the server again.</summary>
static class RetryBar
{
    public static void Show(IORequestOptions options) => _ = options; // the bar joins here

    /// <summary>Something has come through.</summary>
    public static void HideAfter(IOResponse response) => _ = response;
}
