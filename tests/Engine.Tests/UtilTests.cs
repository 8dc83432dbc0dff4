/*
 * Checks the static helpers of Util by comparing their results with fixed expected values:
 * durations, shortened numbers, text encodings, encryption, player codes and URL parameters. Each
 * test calls the helpers directly and shares no state with the others, so they can run in any
 * order. Related results are mostly gathered into one array or tuple, so a single failure shows
 * them side by side. The expected texts are exact down to spaces, letter case and the number of
 * digits, so any change of a format has to be made here as well.
 */
using System.Numerics;
using System.Text;
using Basics;

namespace Engine.Tests;

public sealed class UtilTests
{
    /// <summary>
    /// The columns after the seconds follow the parameter order, one per formatter. The styles part
    /// at unit borders: 60 is "60 Seconds" in the brief column but "1 Minute" in words, and 86400
    /// is "1d" or "24h". The rough column counts a started minute as a whole one, so 90 gives "2
    /// mins", and from an hour on it rounds to two decimals: 3725 / 3600 = 1.0347 becomes "1.03
    /// hrs". A negative duration gives the same texts as zero.
    /// </summary>
    [Theory]
    [InlineData(0, "", "00:00", "00m:00s", "", "0s", "0s", "Few Seconds", "0 mins")]
    [InlineData(1, "1s", "00:01", "00m:01s", "1 Second", "1s", "1s", "1 Second", "1 mins")]
    [InlineData(59, "59s", "00:59", "00m:59s", "59 Seconds", "59s", "59s", "59 Seconds", "1 mins")]
    [InlineData(60, "1m", "01:00", "01m:00s", "60 Seconds", "1m", "1m", "1 Minute", "1 mins")]
    [InlineData(90, "1m 30s", "01:30", "01m:30s", "1 Minute", "1m 30s", "1m+", "1 Minute 30 Seconds", "2 mins")]
    [InlineData(120, "2m", "02:00", "02m:00s", "2 Minutes", "2m", "2m", "2 Minutes", "2 mins")]
    [InlineData(3600, "1h", "1:00:00", "1h:00m:00s", "60 Minutes", "1h", "1h", "1 Hour", "1 hrs")]
    [InlineData(3725, "1h 2m", "1:02:05", "1h:02m:05s", "1 Hour", "1h 2m 5s", "1h+", "1 Hour 2 Minutes 5 Seconds", "1.03 hrs")]
    [InlineData(7200, "2h", "2:00:00", "2h:00m:00s", "2 Hours", "2h", "2h", "2 Hours", "2 hrs")]
    [InlineData(86400, "1d", "24:00:00", "1d:00m:00s", "24 Hours", "24h", "24h", "1 Day", "24 hrs")]
    [InlineData(90061, "1d 1h 1m 1s", "25:01:01", "1d:1h:01m:01s", "1 Day",
        "25h 1m 1s", "25h+", "1 Day 1 Hour 1 Minute 1 Second", "25.02 hrs")]
    [InlineData(200000, "2d", "55:33:20", "2d:7h:33m:20s", "2 Days", "55h 33m 20s",
        "55h+", "2 Days 7 Hours 33 Minutes 20 Seconds", "55.56 hrs")]
    [InlineData(-5, "", "00:00", "00m:00s", "", "0s", "0s", "Few Seconds", "0 mins")]
    public void Durations_are_formatted_in_every_style(long seconds, string longest, string clock,
        string micro, string brief, string easy, string briefest, string words, string rough) =>
        Assert.Equal([longest, clock, micro, brief, easy, briefest, words, rough],
            [string.Join(' ', Util.FormatTimeDuration(seconds)), Util.FormatTimeRemaining(seconds), Util.FormatTimeRemainingMicro(seconds),
            Util.FormatTimeRemainingShort(seconds), Util.FormatTimeRemainingEasy(seconds), Util.FormatTimeRemainingSuperShort(seconds),
            Util.FormatDuration(seconds, showSeconds: true), Util.GetTimeDurationString(seconds)]);

    [Fact]
    public void Durations_are_truncated_and_not_rounded()
    {
        // Half a second gives the part "0s", whereas exactly zero joins to an empty text in the
        // table above.
        Assert.Equal(["0s"], Util.FormatTimeDuration(0.5));
        // One second past a full day is enough to switch from "24 Hours" to "1 Day". 3725 / 60 =
        // 62.08 is cut to 62 minutes.
        Assert.Equal(("1 Day", "Few Seconds", "62 Minutes"),
            (Util.FormatTimeRemainingShort(86401), Util.FormatDuration(59, showSeconds: false), Util.FormatTimeRemainingMinutes(3725)));
        // The way through DateTime keeps fractions: 1 second plus 0.5 comes back as 1.5.
        Assert.Equal(1.5, Util.GetTimeElapsed(Util.TimeStampToDateTime(1).AddSeconds(0.5)));
        // Started minutes are rounded up, so a tiny excess in the division would turn 3 full
        // minutes into 4. The loop stops before 60, where the text changes to hours.
        for (long minutes = 1; minutes < 60; minutes++) Assert.Equal($"{minutes} mins", Util.GetTimeDurationString(minutes * 60));
    }

    /// <summary>
    /// The unit is chosen before rounding: 999999 stays in thousands, so one decimal gives "1000K"
    /// and not "1M". Negative numbers lie below the first limit and are not shortened.
    /// </summary>
    [Theory]
    [InlineData(999, "$999", "999")]
    [InlineData(1000, "$1K", "1K")]
    [InlineData(1500, "$1.5K", "1.5K")]
    [InlineData(999999, "$999.999K", "1000K")]
    [InlineData(1234567, "$1.235M", "1.2M")]
    [InlineData(999999999, "$1000M", "1000M")]
    [InlineData(2500000000, "$2.5B", "2.5B")]
    [InlineData(-5000, "$-5000", "-5000")]
    public void Large_numbers_are_shortened(long number, string cash, string points) =>
        Assert.Equal((cash, points), (Util.SerializeNumber(number, "$", "###.###"), Util.FormatPoints(number, "###.#")));

    [Fact]
    public void Ordinals_inflation_rounding_and_shortened_texts_are_correct()
    {
        // 11, 12, 13 and 111 take "th" despite their last digit, while 21, 22 and 101 follow it.
        // Zero gets no ending.
        Assert.Equal("0 1st 2nd 3rd 11th 12th 13th 21st 22nd 101st 111th",
            string.Join(' ', new[] { 0, 1, 2, 3, 11, 12, 13, 21, 22, 101, 111 }.Select(it => Util.AddOrdinal(it))));
        // The last argument acts as an exponent: 1000 * 1.1 * 1.1 * 1.1 = 1331, and zero steps
        // leave the amount as it is.
        Assert.Equal((1000, 1331), (Util.ApplyInflation(1000, 1.1f, 0), Util.ApplyInflation(1000, 1.1f, 3)));
        // Halves are rounded away from zero, so -2.5 gives -3; the default of .NET, half to even,
        // would give -2. The added 0.001 keeps 2.45 clear of an inexact half.
        Assert.Equal((2.5f, -3), (Util.RoundToDecimals(2.45f + 0.001f, 1), Util.RoundToDecimals(-2.5f, 0)));
        // Y is set to zero whatever its value, and 2.5 goes up to 3.
        Assert.Equal(new Vector3(3, 0, -1), Util.RoundVector3(new(2.5f, 7, -0.6f)));
        // The limit excludes the suffix: "Vito!" keeps three letters and then gets the dots. The
        // emoji takes two UTF-16 units, so a cut after two units would split it; it is dropped as
        // a whole and only "V" is left.
        Assert.Equal(("Vito", "Vit...", null, "V..."),
            (Util.ShortString("Vito", 4, "..."), Util.ShortString("Vito!", 3, "..."),
                Util.ShortString(null, 3, ""), Util.ShortString("V😀", 2, "...")));
    }

    [Fact]
    public void Text_is_encoded_and_decoded_correctly()
    {
        Assert.Equal(["café", "a b c", "\r\n", "100%", @"C:\users", null],
            new[] { @"caf\u00e9", "a%20b+c", @"\n", "100%", @"C:\users", null }.Select(Util.DecodeEncodedNonAsciiCharacters));
        // The plain "A" before an escape comes back as a line feed, whose code is hexadecimal A,
        // while "ZZ" is no hexadecimal number and stays. With UTF8 this escape is left untouched.
        Assert.Equal(["AB", "ZZA", "\nB", @"\u0041"],
            [Util.ConvertUTFtoUnicode(@"\u0041\u0042", UTFEncodeFormat.UTF16), Util.ConvertUTFtoUnicode(@"ZZ\u0041", UTFEncodeFormat.UTF32),
            Util.ConvertUTFtoUnicode(@"A\u0042", UTFEncodeFormat.UTF16), Util.ConvertUTFtoUnicode(@"\u0041", UTFEncodeFormat.UTF8)]);
        // A space becomes "%20" and not "+", hexadecimal digits are lower case, and é is escaped
        // as its two UTF-8 bytes.
        Assert.Equal(["a%20b", "a%2bb", "%c3%a9", "(ok)-1.~"], new[] { "a b", "a+b", "é", "(ok)-1.~" }.Select(Util.FliterEscapeURL));
        Assert.Equal(("🇺🇸", ""), (Util.GetCountryFlagEmojiFromCode("US"), Util.GetCountryFlagEmojiFromCode("")));
        Assert.Equal("é+", Util.Base64Decode(Util.Base64Encode("é+")));
        Assert.Equal("90-01-50-98-3C-D2-4F-B0-D6-96-3F-7D-28-E1-7F-72", Util.MD5("abc"));
    }

    [Fact]
    public void Encrypted_data_can_only_be_decrypted_with_its_own_tag()
    {
        const string Key = "0123456789abcdef";
        byte[] data = Encoding.ASCII.GetBytes("twenty bytes of data"), stored = Util.Rijndael_Encrypt(data, Key, "DV0.2");
        // Twenty bytes are filled up with zeros to two blocks of 16, and decryption returns the
        // filling too. A caller who needs the exact data must know its length.
        Assert.Equal([.. data, .. new byte[12]], Util.Rijndael_Decrypt(stored, Key, "DV0.2"));
        // The tag takes 5 bytes, 32 are the two encrypted blocks, and 16 more are stored beside
        // them.
        Assert.Equal(5 + 16 + 32, stored.Length);
        // A different tag gives an empty array instead of an exception.
        Assert.Empty(Util.Rijndael_Decrypt(stored, Key, "DV0.1"));
        // The same input is encrypted differently each time, so stored data can't be compared to
        // find out whether the content is equal.
        Assert.NotEqual(stored, Util.Rijndael_Encrypt(data, Key, "DV0.2"));
    }

    [Fact]
    public void Player_and_gang_codes_are_formatted_and_found_in_messages()
    {
        // Codes are filled up with zeros to nine digits, or six for gangs, and split into groups
        // of three. Of a longer number only the last nine digits are shown.
        Assert.Equal(["123 456 789", "001 002 003", "234 567 890", "004 567"],
            [Util.FormatMobCode(123456789, 3), Util.FormatMobCode(1002003, 3),
                Util.FormatMobCode(1234567890, 3), Util.FormatClanCode(4567)]);
        // Spaces between digits may be missing. Six digits are too few for a player code, which
        // gives -1, but they make a gang code.
        Assert.Equal((123456789, -1, 4567),
            (Util.GetMobCodeFromMessage("add me: 123 456789!"),
                Util.GetMobCodeFromMessage("gang 004 567"), Util.GetClanCodeFromMessage("gang 004 567")));
        Assert.Equal("Facebook GooglePlayGames Gravatar Steam Default Default Default",
            string.Join(' ',
                new[] { "fb:1", "gpg:http://a", "gr:x", "st:x", "item:7", "na", null }.Select(Util.GetSourceNameFromAvatarHash)));
    }

    [Fact]
    public void Malformed_URL_parameters_are_tolerated()
    {
        // The first of two equal names wins, a value ends at a second "=", "odd" is skipped
        // because it has no value, and nothing after the second "?" is read.
        Assert.Equal(new() { ["a"] = "1", ["b"] = "2 x" }, Util.ParseUrlParams("https://host/page?a=1&b=2%20x=9&a=3&odd?c=4"));
        Assert.Empty(Util.ParseUrlParams("https://host/page"));
        Assert.Equal("none", Util.TempParseGetUrlParam("c", "none", null));
    }
}
