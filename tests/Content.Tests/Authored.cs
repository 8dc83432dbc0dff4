namespace Content.Tests;

/// <summary>The game as everybody else reads it.</summary>
static class Authored
{
    public static Json Master { get; } = Json.Parse(MasterFile.Text)!;

    public static Items Items { get; } = Items.Read(Master.Copy());

    public static Backstage Backstage { get; } = Backstage.Read(File.ReadAllText(MasterFile.BackstagePath));

    public static IEnumerable<Items.ItemConf> All(string group) => Items.GetGroup(group)!.AllItems();

    /// <summary>By the name of the first level, or of the item itself.</summary>
    public static Items.ItemConf Item(string name) => Items.GetItemByName(name) ?? throw new ArgumentException($"There is no {name}");

    /// <summary>What others of the team ask the content for, each in a table beside the tests.</summary>
    public static IReadOnlyList<Row> Asked(string table) =>
        new Table(table, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "asked", $"{table}.csv")), []).Rows;

    /// <summary>All faults at once: whoever changed a table wants to see the whole list.</summary>
    public static void None(IEnumerable<string> faults)
    {
        string list = string.Join('\n', faults);
        if (list != "") Assert.Fail(list);
    }
}
