/*
 * Searches the text of source files and of the configuration for quoted names, and looks them up
 * where they have to be supplied, such as the icons, the packaged configuration, the sounds or the
 * server. Most tests pass a pattern and a lookup to None, which gets the distinct names from Found
 * and fails with the missing name as its message. A name is only checked if it is written in the
 * form that its pattern expects.
 */
using System.Text.RegularExpressions;
using Models;
using SoundForge;

namespace Play.Tests;

/// <summary>Checks that everything exists that the game's code refers to by name. Otherwise it would be missing without an error.</summary>
public sealed partial class NameInCodeTests
{
    [Fact]
    public void Pictures_named_in_code_exist() => None(PictureNames(), static name =>
        R.data.spriteCollection_Icons.GetSprite(name) is not null
            || Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "posters"), name + ".*").Any());

    [Fact]
    public void Items_named_in_code_exist()
    {
        var items = Catalogue.Items.Read(Json.Parse(TestConfigurations.Packaged));
        None(ItemNames(), name => items.GetItemByName(name) is not null);
        // The pattern captures both arguments with the quotes between them.
        // GetGroupItem("DAILY_STREAK", "DAY_1") therefore gives one name, which splits into the
        // group DAILY_STREAK and the item DAY_1.
        None(GroupItemNames(), name => name.Split("\", \"") is [var group, var item] && items.GetGroupItem(group, item) is not null);
    }

    /// <summary>A missing setting would silently get its default value, which is only meant for tests.</summary>
    [Fact]
    public void Settings_named_in_code_are_configured()
    {
        var items = Catalogue.Items.Read(Json.Parse(TestConfigurations.Packaged));
        // Found only reads GameCode.Files, so None cannot be used here: the texts of Catalogue and
        // Server are searched as well.
        var asked = GameCode.Files.Concat(GameCode.Of("Catalogue")).Concat(GameCode.Of("Server"))
            .SelectMany(static file => SettingNames().Matches(file.Text)).Select(static match => match.Groups["name"].Value).ToHashSet();
        Assert.NotEmpty(asked);
        Assert.All(asked, name => Assert.True(items.GetGroupItem("GAME_CONFIGS", name) is not null, name));
    }

    /// <summary>
    /// In an assignment the pattern also accepts an empty string. Neither that nor "none" refers to
    /// a sound, so both pass without a lookup.
    /// </summary>
    [Fact]
    public void Sounds_named_in_code_exist() =>
        None(SoundNames(), static name => name is "" or "none" || SoundBook.Seconds(name) is not null);

    [Fact]
    public void Animations_named_in_code_exist() => None(ClipNames(), static name => Kinds.Find($"gf/{name}") is not null);

    [Fact]
    public void Effects_named_in_the_configuration_exist()
    {
        string[] names = [.. EffectNames().Matches(TestConfigurations.Packaged)
            .Select(static match => match.Groups["name"].Value).Distinct()];
        Assert.True(names.Length > 30);
        Assert.All(names, static name => Assert.True(SceneEffects.Find(name) is not null, name));
    }

    [Fact]
    public void Effects_named_in_code_exist() => None(ShownNames(), static name => SceneEffects.Find(name) is not null);

    [Fact]
    public async Task Server_calls_named_in_code_are_implemented()
    {
        using Home home = new(platform: ConfigPlatforms.Android); // a developers' build, because some calls are not available to players
        using HttpClient http = new();
        List<string> unanswered = [];
        foreach (string path in Found(CallPaths()).Where(static name => Kinds.Find(name) is null)) // model names have the same format
        {
            using var reply = await http.PostAsync(new Uri($"{home.Launch.Server}/api/{path}"), new FormUrlEncodedContent([]));
            // An empty form is enough, because any answer without "nocall" counts, even one that
            // rejects the request.
            if ((await reply.Content.ReadAsStringAsync()).Contains("\"nocall\"", StringComparison.Ordinal)) unanswered.Add(path);
        }
        Assert.Empty(unanswered);
    }

    static void None(Regex names, Predicate<string> isThere)
    {
        var found = Found(names);
        // A pattern that matches nothing would let the next check pass without testing a single
        // name.
        Assert.NotEmpty(found);
        Assert.All(found, name => Assert.True(isThere(name), name));
    }

    static List<string> Found(Regex names) =>
        [.. GameCode.Files.SelectMany(file => names.Matches(file.Text))
            .Select(static match => match.Groups["name"].Value).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>
    /// The last quote is written as \x22 because a raw string cannot end with the character that
    /// delimits it.
    /// </summary>
    [GeneratedRegex("""(?:Sprite\.Named|GetSprite)\("(?<name>[^"]+)"\)|\w*[sS]prite\w* = "(?<name>[^"]+)\x22""")]
    private static partial Regex PictureNames();

    [GeneratedRegex("""GetItemByName\("(?<name>[^"]+)"\)""")]
    private static partial Regex ItemNames();

    [GeneratedRegex("""GetGroupItem\("(?<name>[^"]+", "[^"]+)"\)""")]
    private static partial Regex GroupItemNames();

    [GeneratedRegex("""(?:GetGameConfig|Setting)\("(?<name>[A-Z]+)\x22""")]
    private static partial Regex SettingNames();

    [GeneratedRegex("""(?:(?:UiSounds|SoundController\.instance)\.Play|PlaySceneSound|SwitchBackgroundMusic)\("(?<name>[^"]+)"|(?:\w+Sound|\bsound|\b[mM]usic) = "(?<name>[^"]*)\x22""")]
    private static partial Regex SoundNames();

    /// <summary>
    /// The lookbehind leaves out the Play calls that belong to SoundNames, so that sounds are not
    /// looked up as animations.
    /// </summary>
    [GeneratedRegex("""(?<!UiSounds|SoundController\.instance)\.Play\("(?<name>[^"]+)\x22""")]
    private static partial Regex ClipNames();

    [GeneratedRegex("""(?:ApplyParticle(?:s|Effect|Effects)?|GetParticleItem)\(\[?"(?<name>[^"]+)\x22""")]
    private static partial Regex ShownNames();

    [GeneratedRegex("""\x22(?:pmzfl|pproj|pth|pdm|prr|exp)\x22: ?\x22(?<name>[A-Z_]+)\x22""")]
    private static partial Regex EffectNames();

    [GeneratedRegex("""\x22(?<name>[a-z_]+/[a-z_]+)\x22""")]
    private static partial Regex CallPaths();
}
