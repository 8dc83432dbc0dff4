namespace Game;

/// <summary>Members of <see cref="Util"/> for the current time.</summary>
public static class UtilTime
{
    extension(Util)
    {
        /// <summary>Unix time of this device in seconds, with fractions. See <see cref="User.Now"/> for the time of the server.</summary>
        public static double GetCurrentTimeStamp() => App.Current.Clock.Now.ToUnixTimeMilliseconds() / 1000.0;

        /// <summary>Returns the time of the server, such as "13:05:09".</summary>
        public static string TimeGMT() =>
            Util.TimeStampToDateTime((long)User.instance.Now()).ToString("HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);

        /// <summary>Returns a text such as "1h 2m ago" or "just now".</summary>
        /// <param name="extraShort">Returns "1h2m" or "now" instead.</param>
        public static string TimeAgo(double timestamp, bool extraShort = false)
        {
            var parts = Util.FormatTimeDuration(User.instance.Now() - timestamp);
            if (parts.Count == 0) return extraShort ? "now" : "just now";
            return extraShort ? string.Concat(parts) : string.Join(' ', parts) + " ago";
        }
    }
}
