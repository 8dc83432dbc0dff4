using Content;

namespace Play.Tests;

/// <summary>Configurations for servers that have another one than the game came with.</summary>
static class Masters
{
    public static string Packaged { get; } = MasterFile.Text;

    /// <summary>What only servers know, newcomers who are shown round included.</summary>
    public static string Guided { get; } = File.ReadAllText(MasterFile.BackstagePath);

    /// <summary>The same, but nobody leads a newcomer's hand: he does what he is told by the test.</summary>
    public static string Backstage { get; } = WithoutGuide();

    static string WithoutGuide()
    {
        var backstage = Json.Parse(Guided)!;
        backstage["Players"]!["new"]!["IsGuided"] = false;
        return backstage.ToString();
    }

    /// <summary>With another value of a setting.</summary>
    public static string With(string setting, int value)
    {
        var master = Json.Parse(Packaged)!;
        Json item = new() { ["item_id"] = "99", ["name"] = setting, ["C"] = new Json { ["v"] = $"{value}" } };
        Json group = new() { ["group_id"] = "99999", ["group_name"] = "TESTED", ["items"] = Json.List(item) }, groups = Json.List(group);
        for (int i = 0; master["groups"]![i] is { } old; i++) groups.Add(old); // the first of a name counts
        master["groups"] = groups;
        return master.ToString();
    }

    /// <summary>Newcomers are as far as a prepared player, who would be made anew whenever his server starts.</summary>
    /// <param name="bosses">How many rounds against each he has won, in place of what is prepared.</param>
    public static string BeginningAs(string player, Json? bosses = null)
    {
        var backstage = Json.Parse(Backstage)!;
        backstage["Players"]!["new"] = backstage["Players"]![player]!;
        if (bosses is not null) backstage["Players"]!["new"]!["BossFights"] = bosses;
        return backstage.ToString();
    }

    /// <summary>Newcomers have so much of this.</summary>
    public static string BeginningWith(string stat, int value)
    {
        var backstage = Json.Parse(Backstage)!;
        backstage["Players"]!["new"]!["Stats"]![stat] = value;
        return backstage.ToString();
    }
}
