namespace Content.Tests;

/// <summary>The real configuration, as the game and the server read it.</summary>
static class Authored
{
    public static Json Master { get; } = Json.Parse(MasterFile.Text)!;

    public static Items Items { get; } = Items.Read(Master.Copy());

    public static Backstage Backstage { get; } = Backstage.Read(File.ReadAllText(MasterFile.BackstagePath));

    public static IEnumerable<Items.ItemConf> All(string group) => Items.GetGroup(group)!.AllItems();

    /// <summary>Returns an item by its name. Each level has a name of its own.</summary>
    public static Items.ItemConf Item(string name) => Items.GetItemByName(name) ?? throw new ArgumentException($"There is no {name}");

    /// <summary>Items that other parts of the game require from the configuration. The tables are stored beside the tests.</summary>
    public static IReadOnlyList<Row> Asked(string table) =>
        new Table(table, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "asked", $"{table}.csv")), []).Rows;

    /// <summary>Reports all errors at once, because authors want to see the complete list.</summary>
    public static void None(IEnumerable<string> faults)
    {
        string list = string.Join('\n', faults);
        if (list != "") Assert.Fail(list);
    }
}
