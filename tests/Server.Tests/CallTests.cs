/*
 * Checks the server at the level of single requests: the files that it serves, the signatures of
 * calls, and how it answers bad input. Each test starts its own server, sends requests through the
 * test client, or through a plain socket where the exact path matters, and compares the reply.
 * Calls that change something are signed by a player who has signed in, and the tests sign in
 * again afterwards to read what was really stored. Rejected calls answer with the status "f" and a
 * short error code.
 */
using System.Net.Http.Headers;
using System.Net.Sockets;

namespace Server.Tests;

public sealed class CallTests
{
    [Fact]
    public async Task The_bootloader_links_to_the_configuration()
    {
        using TestServer town = new();
        // Each file names the next one, as the game follows them at its start: the bootloader
        // names the contents, and these name the configuration.
        var bootloader = Json.Parse(await (await town.Get("/bootloader.json.gz?_rand=5")).Content.ReadAsStringAsync());
        var contents = Json.Parse(await (await town.Get($"/{bootloader!["bootstrap_file"]!.Text}.gz")).Content.ReadAsStringAsync());
        var file = contents!["master_files"]![0]!;
        Assert.Equal("items_json", file["name"]!.Text);
        string configuration = await (await town.Get("/" + file["url"]!.Text)).Content.ReadAsStringAsync();
        // The file and the call have to give the same text, or players would see different
        // configurations depending on how they got it.
        Assert.Equal(configuration, (await town.Call("items/get", new() { ["__v"] = "1" })).ToString());
    }

    [Theory, InlineData(true), InlineData(false)]
    public async Task Only_developers_can_request_the_configuration_structure(bool developer)
    {
        using TestServer town = new(developer: developer);
        // The content is checked and not the status. A reply that lacks these parts, or has them
        // empty, counts as refused.
        string structure = await (await town.Get("/index.php?handler=properties_get_structure&app_id=7")).Content.ReadAsStringAsync();
        string whole = await (await town.Get("/index.php?handler=compile_app&app_id=7&appmode_id=4&preview=1")).Content.ReadAsStringAsync();
        Assert.Equal(developer, Json.Parse(structure)?["SCENE_ITEMS"]?["AIC"] is { Count: > 0 });
        Assert.Equal(developer, Json.Parse(whole)?["groups"] is { Count: > 0 });
        Assert.Equal(System.Net.HttpStatusCode.NotFound, (await town.Get("/index.php?handler=other")).StatusCode);
    }

    /// <summary>
    /// Apart from the first two, the paths leave the folder, plainly or with dots and slashes
    /// written as %2e, %2f and %5c, or lead to a hidden file, a symbolic link or the folder itself.
    /// </summary>
    [Theory]
    [InlineData("/s/m/a.png", true)]
    [InlineData("/s/m/a", true)] // the configuration omits the extension
    [InlineData("/s/m/../../secret.txt", false)]
    [InlineData("/s/m/%2e%2e/%2e%2e/%2e%2e/data/secrets.json", false)]
    [InlineData("/..%2fdata%2fsecrets.json", false)]
    [InlineData("/s/m/..%5c..%5c..%5cdata%5csecrets.json", false)]
    [InlineData("//etc/passwd", false)]
    [InlineData("/s/m/.hidden", false)]
    [InlineData("/s/m/link", false)]
    [InlineData("/s/m", false)]
    public async Task Only_files_in_the_media_folder_are_served(string path, bool found)
    {
        using TestServer town = new();
        string folder = Directory.CreateDirectory(Path.Combine(town.Media, "s/m")).FullName;
        foreach (string file in (string[])["a.png", ".hidden"]) File.WriteAllText(Path.Combine(folder, file), "picture");
        // The link lies inside the media folder but points to a file outside it, so checking the
        // path alone would not be enough to refuse it.
        File.CreateSymbolicLink(Path.Combine(folder, "link"), Path.Combine(town.Data, "secrets.json"));

        // A plain socket is used, because HttpClient would normalize the path.
        Uri address = new(town.Server.Address);
        using TcpClient line = new(address.Host, address.Port);
        using StreamWriter writer = new(line.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        // The server has to close the connection after its reply, because the reader below waits
        // for the end of the stream.
        await writer.WriteAsync($"GET {path} HTTP/1.1\r\nHost: {address.Authority}\r\nConnection: close\r\n\r\n");
        string answer = await new StreamReader(line.GetStream()).ReadToEndAsync();
        Assert.Equal(found, answer.StartsWith("HTTP/1.1 200", StringComparison.Ordinal));
        Assert.Equal(found, answer.EndsWith("picture", StringComparison.Ordinal));
    }

    /// <summary>
    /// In all cases the very same signed form is sent twice, with another call in between that sets
    /// the value to 6. The second sending must get the stored reply and not set the value back to
    /// 5.
    /// </summary>
    [Theory]
    [InlineData("one after the other")]
    [InlineData("at once")]
    [InlineData("the server ended before it could reply")]
    public async Task Repeated_calls_take_effect_once_and_get_the_same_reply(string how)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var form = player.Sign(("data", """{"tuts":"5"}"""));
        var first = town.Call("settings/set", form);
        // When sent at once, the first call is still running while the next one starts. Their
        // order is then open, which is why the final value is not checked in that case.
        if (how != "at once") await first;
        await town.Call("settings/set", player.Sign(("data", """{"tuts":"6"}""")));
        // The reply has to be kept across a restart, since a client that never received it will
        // send the call again.
        if (how.StartsWith("the server", StringComparison.Ordinal)) town.Restart();
        Assert.Equal((await first).ToString(), (await town.Call("settings/set", form)).ToString());
        if (how != "at once") Assert.Equal("6", (await town.SignIn(player.Key)).Start["settings"]!["tuts"]!.Text);
    }

    [Theory]
    [InlineData("a parameter was changed", "insig")]
    [InlineData("a parameter was added", "insig")]
    [InlineData("the signed text belongs to another call", "insig")]
    [InlineData("no signature", "insig")]
    [InlineData("another player's token", "insig")]
    [InlineData("nonsense for a value", "inv")]
    public async Task Calls_with_invalid_signatures_or_values_change_nothing(string how, string code)
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        string before = player.Start["settings"]!["tuts"]!.Text!;
        // This form is valid. Each case then spoils it in a single way, so the error can have no
        // other cause.
        var form = player.Sign(("data", """{"tuts":"5"}"""));
        switch (how)
        {
            case "a parameter was changed": form["data"] = """{"tuts":"7"}"""; break;
            case "a parameter was added": form["more"] = "1"; break;
            case "the signed text belongs to another call": form[CallSignature.TextName] = "__v=1"; break;
            case "no signature": form.Remove(CallSignature.Name); break;
            // The player's own key signs the form, but the token in it belongs to someone else.
            case "another player's token": form = (player with { Token = other.Token }).Sign(("data", """{"tuts":"5"}""")); break;
            // "stpn" comes before the value that cannot be read. It must not be stored either,
            // because a call takes effect as a whole or not at all.
            case "nonsense for a value": form = player.Sign(("data", """{"stpn":"0","tuts":"far"}""")); break;
        }
        Assert.Equal($$"""{"status":"f","err":"{{code}}"}""", (await town.Call("settings/set", form)).ToString());
        var settings = (await town.SignIn(player.Key)).Start["settings"]!;
        Assert.Equal((before, null), (settings["tuts"]!.Text, settings["stpn"]));
    }

    /// <summary>
    /// Only the first body is acceptable as a form, so the server gets as far as looking for the
    /// call, which does not exist. The others fail earlier: no form, a repeated name, 300
    /// parameters, a name of 5000 characters, an uploaded file, an upload that breaks off, and a
    /// body of five million characters, which has an error code of its own.
    /// </summary>
    public static TheoryData<HttpContent, string> BadBodies => new()
    {
        { new FormUrlEncodedContent([new("__v", "1")]), "nocall" },
        { new StringContent("{}"), "inv" },
        { new FormUrlEncodedContent([new("a", "1"), new("a", "2")]), "inv" },
        { new FormUrlEncodedContent(Enumerable.Range(0, 300).Select(number => new KeyValuePair<string, string>($"p{number}", ""))), "inv" },
        { new FormUrlEncodedContent([new(new string('k', 5000), "1")]), "inv" },
        { new MultipartFormDataContent { { new ByteArrayContent([1]), "f", "f.txt" } }, "inv" },
        {
            new StringContent("--x\r\nContent-Disposition: form-data; name=f; filename=f\r\n\r\nbroken off",
                MediaTypeHeaderValue.Parse("multipart/form-data; boundary=x")), "inv"
        },
        { new StringContent("a=" + new string('x', 5_000_000), new MediaTypeHeaderValue("application/x-www-form-urlencoded")), "toolarge" },
    };

    [Theory, MemberData(nameof(BadBodies))]
    public async Task Malformed_requests_are_rejected_with_an_error_code(HttpContent body, string code)
    {
        using TestServer town = new();
        // Even a body that cannot be read gets a regular reply in JSON, so a client can handle it
        // like any other refused call.
        Assert.Equal($$"""{"status":"f","err":"{{code}}"}""", (await town.Post("nothing/like_this", body)).ToString());
    }
}
