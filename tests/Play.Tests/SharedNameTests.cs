using System.Reflection;
using System.Text.RegularExpressions;

namespace Play.Tests;

/// <summary>
/// Both sides must know the names of all fields in a reply. Otherwise a value
/// is lost without an error: a number stays 0, or a refusal has no reason.
/// </summary>
public sealed partial class SharedNameTests
{
    /// <summary>Rules that the game and the server share.</summary>
    static readonly List<(string Feature, string File, string Text)> Rules =
        [.. GameCode.Of("Catalogue").Where(static file => file.Feature != "Replies")];

    [Fact]
    public void The_game_and_the_server_use_the_same_reply_fields()
    {
        var (server, game) = (UsedIn(GameCode.Of("Server")), UsedIn(GameCode.Files.Concat(GameCode.Of("Doors"))));
        var names = Names().Select(static name => $"{name.DeclaringType!.Name}.{name.Name}").ToList();
        Assert.True(names.Count > 100);
        Assert.Empty(names.Except(server).Where(static name => !name.StartsWith("FightEvent.",
            StringComparison.Ordinal)) // the server only stores them for replays
            .Select(static name => $"{name}: only the game"));
        Assert.Empty(names.Except(game).Where(static name => !name.StartsWith("Refused.",
            StringComparison.Ordinal)) // they only need a message
            .Select(static name => $"{name}: only the server"));
    }

    [Fact]
    public void The_server_only_uses_constants_for_reply_sections() => Assert.Empty(
        from file in GameCode.Of("Server")
        from match in RawSections().Matches(file.Text)
        select $"{file.File}: {match.Value}");

    [Fact]
    public void Keys_of_sections_actions_and_refusals_are_not_hard_coded()
    {
        const int Unmistakable = 4; // letters; shorter keys also have other meanings
        string[] keys = [.. Names().Select(static name => (Kind: name.DeclaringType, Key: (string)name.GetRawConstantValue()!))
            .Where(static name => name.Kind == typeof(ReplySection) ? name.Key[0] == '_'
                : (name.Kind == typeof(Refused) || name.Kind == typeof(HoodAction)) && name.Key.Length >= Unmistakable)
            .Select(static name => name.Key)];
        Assert.Empty(
            from file in GameCode.Of("Server").Concat(GameCode.Files)
            from key in keys
            where file.Text.Contains($"\"{key}\"", StringComparison.Ordinal)
            select $"{file.File}: {key}");
    }

    [Fact]
    public void Each_refusal_has_a_message_or_its_own_handling()
    {
        // these open a window, or the feature shows a more detailed message than the table contains
        HashSet<string> own =
        [
            Refused.CannotPay, Refused.ResearchMissing, Refused.TrainingCentreTooLow, Refused.WrongGuard, Refused.Shielded,
            Refused.GangLevelTooLow, Refused.GangTooSoon, Refused.Exists, Refused.NotFound, Refused.LayoutNameTaken, Refused.ShieldTooLong,
            Refused.UnknownCall, Refused.BadRequest, Refused.TooLarge, Refused.Fault, Refused.ProviderSilent, Refused.Expired,
        ];
        var codes = Names().Where(static name => name.DeclaringType == typeof(Refused)).Select(static name =>
            (string)name.GetRawConstantValue()!)
            .Except([Refused.Code, Refused.Detail, Refused.Property, Refused.Item, Refused.Places, Refused.TimeLeft, Refused.ExpiredAt]);
        Assert.All(codes, code => Assert.True(own.Contains(code) != IOErrors.Find(code) is not null, code));
    }

    [Fact]
    public void Every_key_of_the_item_configuration_is_used_by_the_code()
    {
        HashSet<string> written = [], read = [.. new[] { "Game", "Catalogue", "Server", "Doors", "Basics" }.SelectMany(GameCode.Of)
            .SelectMany(static file => Literals().Matches(file.Text)).SelectMany(static match => Words().Matches(match.Value))
            .Select(static match => match.Value)];
        Collect(Json.Parse(TestConfigurations.Packaged)!);
        Assert.NotEmpty(written);
        Assert.Empty(written.Where(static key => !PutTogether().IsMatch(key)).Except(read));

        void Collect(Json json)
        {
            for (int i = 0; json.IsArray && i < json.Count; i++) Collect(json[i]!);
            foreach (string key in json.Keys)
            {
                if (Key().IsMatch(key)) written.Add(key);
                Collect(json[key]!);
            }
        }
    }

    /// <summary>All constants of the classes in the folder of <see cref="ReplySection"/>.</summary>
    static IEnumerable<FieldInfo> Names() => GameCode.Of("Catalogue").Where(static file => file.Feature == "Replies")
        .SelectMany(static file => typeof(ReplySection).Assembly.GetType($"Catalogue.{Path.GetFileNameWithoutExtension(file.File)}")!
            .GetFields(BindingFlags.Public | BindingFlags.Static)).Where(static field => field.IsLiteral);

    static HashSet<string> UsedIn(IEnumerable<(string Feature, string File, string Text)> files) =>
        [.. files.Concat(Rules).SelectMany(static file => NamesInUse().Matches(file.Text)).Select(static match => match.Value)];

    [GeneratedRegex(@"^[a-z][a-z_0-9]*$")]
    private static partial Regex Key();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Words();

    [GeneratedRegex("\x22[^\x22\n]*\x22")]
    private static partial Regex Literals();

    /// <summary>Matches keys that the code puts together: weather by day and by night, and the direction of a picture.</summary>
    [GeneratedRegex("^([dn]e(cloud|rain|snow)|a[0-9])$")]
    private static partial Regex PutTogether();

    [GeneratedRegex(@"\b[A-Z]\w+\.[A-Z]\w+\b")]
    private static partial Regex NamesInUse();

    /// <summary>
    /// Matches sections of a reply that are named by a string. Internal records of the server are written in another way.
    /// </summary>
    [GeneratedRegex("""(?:[Rr]eply\w*\[|Part\()"_\w+\x22""")]
    private static partial Regex RawSections();
}
