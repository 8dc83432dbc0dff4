namespace Game;

/// <summary>The parameters of the address that the game was started with. Most starts have none.</summary>
public static class UtilLinks
{
    static Held It => Launch.instance.Keep(static () => new Held());

    extension(Util)
    {
        /// <param name="reEvaluate">Also those that were used up.</param>
        public static string GetUrlParam(string key, string defVal, bool reEvaluate = false)
        {
            if (reEvaluate || It.Parameters is null) Util.ParseUpdateUrlParams(null);
            return It.Parameters!.GetValueOrDefault(key, defVal);
        }

        /// <param name="url">Null for the one that the game was started with.</param>
        public static void ParseUpdateUrlParams(string? url) => It.Parameters = Util.ParseUrlParams(url ?? Launch.instance.Link);

        /// <summary>It has had its effect, and is not to have it again.</summary>
        public static void UnSetUrlParam(string key) => It.Parameters?.Remove(key);
    }

    sealed class Held
    {
        public Dictionary<string, string>? Parameters { get; set; }
    }
}
