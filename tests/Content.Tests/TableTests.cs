namespace Content.Tests;

public sealed class TableTests
{
    [Fact]
    public void AMistakeIsToldWithItsPlace()
    {
        List<Fault> faults = [];
        Table table = new("units", "unit,health,class,squad\nMERC_1,15O,tank,\"A=1;\nB=x\"\n\nMERC_2,7\n", faults);
        var row = Assert.Single(table.Rows);
        Assert.Equal(0, row.Whole("health"));
        row.Choice<TaskCount>("class");
        Assert.Equal([("A", 1), ("B", 0)], row.Counts("squad"));
        Assert.Equal(["5,1", "2,2", "2,3", "2,4"], faults.Select(fault => $"{fault.Line},{fault.Column}".Replace(",0", ",1")));
        Assert.Equal("tables/units.csv(2,2): error TABLE: health \"15O\": no whole number", faults[1].ToString());
    }

    [Fact]
    public void QuotesHoldCommasAndQuotes()
    {
        var row = Assert.Single(new Table("texts", "item,text\r\nA,\"He said \"\"no\"\", twice\"\r\n", []).Rows);
        Assert.Equal("He said \"no\", twice", row["text"]);
    }

    /// <summary>Saved games know items by it.</summary>
    [Fact]
    public void AnItemKeepsItsNumber() => Assert.Equal([892144338, 184645062], [Game.Item("TURRET_4_L1").itemId, Game.Item("TC_L1").itemId]);
}
