namespace Game;

/// <summary>What <see cref="Util"/> knows about the time of the running game.</summary>
public static class UtilTime
{
    extension(Util)
    {
        /// <summary>Unix time on this device, with its fraction. What the server counts is told by <see cref="User.Now"/>.</summary>
        public static double GetCurrentTimeStamp() => App.Current.Clock.Now.ToUnixTimeMilliseconds() / 1000.0;

        /// <summary>The server's time of day, such as "13:05:09".</summary>
        public static string TimeGMT() =>
            Util.TimeStampToDateTime((long)User.instance.Now()).ToString("HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);

        /// <summary>"1h 2m ago", "just now".</summary>
        /// <param name="extraShort">"1h2m", "now".</param>
        public static string TimeAgo(double timestamp, bool extraShort = false)
        {
            var parts = Util.FormatTimeDuration(User.instance.Now() - timestamp);
            if (parts.Count == 0) return extraShort ? "now" : "just now";
            return extraShort ? string.Concat(parts) : string.Join(' ', parts) + " ago";
        }
    }
}
