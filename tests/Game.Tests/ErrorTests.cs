/*
 * Checks which message a player sees for an error reply of the server. Each test creates a game,
 * and Show passes the reply to IOErrors, reads the text of the message window if one opened, and
 * closes it again. One test makes sure that known codes don't end in the general message; the
 * other fixes exact texts, including replies that must stay silent.
 */
namespace Game.Tests;

public sealed class ErrorTests
{
    /// <summary>The codes are all those that the server can send.</summary>
    [Theory]
    [InlineData("hlminl clmbl cljll clshm atna fhnclpr fhna clminsz rpdnf mbmcnf atisclm hlcau clwwai clyrnk invn mbmaxmco blkca atllowy dttcnr mbexists clnoaf mbblk invncl atismm bsfinv clavsm")]
    [InlineData("clmamz hlalc ns trnmfodbue invtg atuido atshldt clinvn blk clji clinve clns trnmfonf blku fl cldb dbrql clnf dbue usne invav clinnf fhown mbinnf atnunf clnasa mbblko fhaltr")]
    [InlineData("clinvblk fhc cloucle fhl trnmnoact clnex claimed fhinvk atend clalm nscl clmaxmc atuidsm clinvtg avsm clalaw clwinnf atllow bsfeta mbmaxmc fhfhuntclm dtalcl atrlinv")]
    public void Every_error_code_of_the_server_has_a_message(string codes)
    {
        using Layered game = new();
        // All codes of a row share one game, which works only because Show removes each window
        // before the next code.
        foreach (string code in codes.Split(' '))
        {
            string said = Show(game, $$"""{"status":"f","err":"{{code}}"}""");
            // "Unknown Error." has 14 letters and would pass the check of the length, so it is
            // excluded by name.
            Assert.True(said.Length > 10 && said != "Unknown Error.", $"{code}: {said}");
        }
    }

    /// <summary>
    /// Status "s" silences an error code, but without a status the code alone is enough. Remaining
    /// times are cut to minutes: 3661 s give "1h 01m".
    /// </summary>
    [Theory]
    [InlineData("""{"status":"f","err":"what"}""", "Unknown Error.")]
    [InlineData("""{"status":"f"}""", "Unknown Error.")]
    [InlineData("""{"status":"s","err":"what"}""", "")]
    [InlineData("""{"status":"f","err":"mntc"}""", "")]
    [InlineData("""{"status":"f","err":"sc"}""", "")]
    [InlineData("""{"err":"cljll","err_reason":"other"}""", "Other player need to reach minimum <b>LEVEL 3600</b> to join a GANG")]
    [InlineData("""{"err":"clji","errtl":3661}""", "You have to wait 1h 01m before you can join a new GANG.")]
    [InlineData("""{"err":"atshldt","shldt":1}""", "This player's Shield is currently Active")]
    [InlineData("""{"err":"atshldt","shldt":SOON}""", "This player's Shield is currently Active for <color=green>2h</color>")]
    [InlineData("""{"err":"dbue"}""", "Not enough Resources!")]
    [InlineData("""{"err":"dbue","errp":"bc"}""", "Not enough bc!")]
    public void Error_replies_show_the_expected_message(string reply, string expected)
    {
        using Layered game = new();
        // SOON becomes a time 2 hours and 30 seconds ahead. The 30 spare seconds keep the text at
        // "2h" even if the test runs slowly.
        Assert.Equal(expected, Show(game, reply.Replace("SOON", $"{(long)User.instance.Now() + 7230}", StringComparison.Ordinal)));
    }

    /// <summary>Returns the message that the player sees; empty if there is none.</summary>
    static string Show(Layered game, string reply)
    {
        IOErrors.ShowError(Json.Parse(reply), "err");
        if (game.App.Screen.Down<MessageWindowCtrl>() is not { } window) return "";
        string said = window.Message.Text;
        // The text is read before the window is destroyed. The frame played afterwards lets the
        // removal take effect, so the next call can't find the old window.
        window.Node.Destroy();
        game.Stage.Play(TestGame.Frame);
        return said;
    }
}
