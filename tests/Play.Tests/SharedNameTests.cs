using System.Reflection;
using System.Text.RegularExpressions;

namespace Play.Tests;

/// <summary>
/// What one side writes into a reply under a name that the other does not know is lost without a word: a figure stays 0, a refusal has no
/// reason.
/// </summary>
public sealed partial class SharedNameTests
{
    /// <summary>Rules that both sides ask.</summary>
    static readonly List<(string Feature, string File, string Text)> Rules =
        [.. GameCode.Of("Catalogue").Where(static file => file.Feature != "Replies")];

    [Fact]
    public void What_one_side_knows_the_other_knows_too()
    {
        var (server, game) = (UsedIn(GameCode.Of("Server")), UsedIn(GameCode.Files.Concat(GameCode.Of("Doors"))));
        var names = Names().Select(static name => $"{name.DeclaringType!.Name}.{name.Name}").ToList();
        Assert.True(names.Count > 100);
        Assert.Empty(names.Except(server).Where(static name => !name.StartsWith("FightEvent.",
            StringComparison.Ordinal)) // the server keeps them for whoever watches
            .Select(static name => $"{name}: only the game"));
        Assert.Empty(names.Except(game).Where(static name => !name.StartsWith("Refused.",
            StringComparison.Ordinal)) // they have their words
            .Select(static name => $"{name}: only the server"));
    }

    [Fact]
    public void Whatever_a_reply_holds_has_a_name() => Assert.Empty(
        from file in GameCode.Of("Server")
        from match in RawSections().Matches(file.Text)
        select $"{file.File}: {match.Value}");

    [Fact]
    public void Nobody_writes_a_section_an_action_or_a_refusal_by_its_key()
    {
        const int Unmistakable = 4; // letters; what is shorter means other things, too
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
    public void Each_refusal_has_its_words_or_its_own_answer()
    {
        // These lead somewhere, or a feature says more than a table could.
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
    public void Whatever_an_item_holds_is_read_by_somebody()
    {
        HashSet<string> written = [], read = [.. new[] { "Game", "Catalogue", "Server", "Doors", "Basics" }.SelectMany(GameCode.Of)
            .SelectMany(static file => Literals().Matches(file.Text)).SelectMany(static match => Words().Matches(match.Value))
            .Select(static match => match.Value)];
        Collect(Json.Parse(Masters.Packaged)!);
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

    /// <summary>All that stand beside <see cref="ReplySection"/>.</summary>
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

    /// <summary>Weather by day and by night, and the side from which a picture was taken.</summary>
    [GeneratedRegex("^([dn]e(cloud|rain|snow)|a[0-9])$")]
    private static partial Regex PutTogether();

    [GeneratedRegex(@"\b[A-Z]\w+\.[A-Z]\w+\b")]
    private static partial Regex NamesInUse();

    /// <summary>The server's own notes, which no reply holds, are written elsewhere.</summary>
    [GeneratedRegex("""(?:[Rr]eply\w*\[|Part\()"_\w+\x22""")]
    private static partial Regex RawSections();
}
