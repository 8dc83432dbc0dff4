namespace Game;

/// <summary>Parameters of the address with which the game was started. There usually are none.</summary>
public static class UtilLinks
{
    static Held It => Launch.instance.GetOrCreate(static () => new Held());

    extension(Util)
    {
        /// <param name="reEvaluate">Also finds parameters that were removed by <see cref="UnSetUrlParam"/>.</param>
        public static string GetUrlParam(string key, string defVal, bool reEvaluate = false)
        {
            if (reEvaluate || It.Parameters is null) Util.ParseUpdateUrlParams(null);
            return It.Parameters!.GetValueOrDefault(key, defVal);
        }

        /// <param name="url">Null for the address with which the game was started.</param>
        public static void ParseUpdateUrlParams(string? url) => It.Parameters = Util.ParseUrlParams(url ?? Launch.instance.Link);

        /// <summary>Removes a parameter that has been used, so that it doesn't have an effect again.</summary>
        public static void UnSetUrlParam(string key) => It.Parameters?.Remove(key);
    }

    sealed class Held
    {
        public Dictionary<string, string>? Parameters { get; set; }
    }
}
