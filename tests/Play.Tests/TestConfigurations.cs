using Content;

namespace Play.Tests;

/// <summary>Configurations for servers in tests.</summary>
static class TestConfigurations
{
    public static string Packaged { get; } = MasterFile.Text;

    /// <summary>The configuration that only the server knows. New players start with the tutorial.</summary>
    public static string BackstageWithTutorial { get; } = File.ReadAllText(MasterFile.BackstagePath);

    /// <summary>The same configuration without the tutorial, so that new players only do what the test does.</summary>
    public static string Backstage { get; } = WithoutGuide();

    static string WithoutGuide()
    {
        var backstage = Json.Parse(BackstageWithTutorial)!;
        backstage["Players"]!["new"]!["IsGuided"] = false;
        return backstage.ToString();
    }

    /// <summary>Returns the public configuration with another value of one setting.</summary>
    public static string With(string setting, int value)
    {
        var master = Json.Parse(Packaged)!;
        Json item = new() { ["item_id"] = "99", ["name"] = setting, ["C"] = new Json { ["v"] = $"{value}" } };
        Json group = new() { ["group_id"] = "99999", ["group_name"] = "TESTED", ["items"] = Json.List(item) }, groups = Json.List(group);
        for (int i = 0; master["groups"]![i] is { } old; i++) groups.Add(old); // of groups with the same name, only the first one counts
        master["groups"] = groups;
        return master.ToString();
    }

    /// <summary>
    /// Returns a server configuration in which new players start with the data of a
    /// prepared player. Prepared players themselves are reset whenever the server starts.
    /// </summary>
    /// <param name="bosses">Rounds won against each boss. Null to keep those of the prepared player.</param>
    public static string WithNewPlayersLike(string player, Json? bosses = null)
    {
        var backstage = Json.Parse(Backstage)!;
        backstage["Players"]!["new"] = backstage["Players"]![player]!;
        if (bosses is not null) backstage["Players"]!["new"]!["BossFights"] = bosses;
        return backstage.ToString();
    }

    /// <summary>Returns a server configuration in which new players start with this value of a stat.</summary>
    public static string WithInitialStat(string stat, int value)
    {
        var backstage = Json.Parse(Backstage)!;
        backstage["Players"]!["new"]!["Stats"]![stat] = value;
        return backstage.ToString();
    }
}
