/*
 * Checks how tables are parsed, how their errors are reported and how item ids survive a renaming.
 * The first tests parse small texts directly. The later ones wrap Tables.Read in a function that
 * changes one file, then let Files.Write build everything: it returns null when there are faults,
 * and these are then found in tables.Faults with file, line and column.
 */
using System.Text.RegularExpressions;

namespace Content.Tests;

public sealed class TableTests
{
    [Fact]
    public void Table_errors_are_reported_with_line_and_column()
    {
        List<Fault> faults = [];
        Table table = new("units", "unit,health,class,squad\nMERC_1,15O,tank,\"A=1;\nB=x\"\n\nMERC_2,7\n", faults);
        var row = Assert.Single(table.Rows);
        // An invalid number is read as 0 and reported only now, so the order of the reads decides
        // the order of the faults below.
        Assert.Equal(0, row.Whole("health"));
        row.Choice<BuildStyle>("class");
        Assert.Equal([("A", 1), ("B", 0)], row.Counts("squad"));
        Assert.Equal(["5,1", "2,2", "2,3", "2,4"], faults.Select(fault => $"{fault.Line},{fault.Column}".Replace(",0", ",1")));
        Assert.Equal("tables/units.csv(2,2): error TABLE: health \"15O\": no whole number", faults[1].ToString());
    }

    [Fact]
    public void Quoted_cells_can_contain_commas_and_quotes()
    {
        var row = Assert.Single(new Table("texts", "item,text\r\nA,\"He said \"\"no\"\", twice\"\r\n", []).Rows);
        Assert.Equal("He said \"no\", twice", row["text"]);
    }

    [Fact]
    public void Unused_columns_are_reported_as_errors()
    {
        const string Codes = "tables/codes.csv";
        // Inserts a second column: the header gets the name until, and every other line an empty
        // cell, so A,1 becomes A,,1.
        string wider = string.Join('\n', Tables.Read(Codes).Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static (line, index) => line.Insert(line.IndexOf(',', StringComparison.Ordinal), index == 0 ? ",until" : ",")));
        Tables tables = new(file => file == Codes ? wider : Tables.Read(file));
        Assert.Null(Files.Write(tables));
        Assert.Equal("tables/codes.csv(1,2): error TABLE: nobody reads the column until", Assert.Single(tables.Faults).ToString());
    }

    /// <summary>
    /// Each case writes an invalid value into the first row of a table. If a name occurs twice, the second row is reported.
    /// </summary>
    [Theory]
    [InlineData("units", "healthPoints", "much", "no number")]
    [InlineData("units", "weapon", "spoon", "there is no such line in weapons")]
    [InlineData("job_levels", "squad", "MOB_9_L1=2", "there is no item MOB_9_L1")]
    [InlineData("decorations", "item", "DECO_FLAMINGO", "there are two of this name")]
    [InlineData("players", "player", "nobody", "there is no hoods/nobody.txt")]
    public void Invalid_table_values_are_reported_by_the_build(string name, string column, string word, string fault)
    {
        string file = $"tables/{name}.csv";
        string[] lines = Tables.Read(file).Split('\n'), cells = lines[1].Split(',');
        int place = Array.IndexOf(lines[0].Split(','), column);
        cells[place] = word;
        lines[1] = string.Join(',', cells);
        int line = Math.Max(1, Array.FindLastIndex(lines, row => row.StartsWith($"{word},", StringComparison.Ordinal))) + 1;
        Tables tables = new(asked => asked == file ? string.Join('\n', lines) : Tables.Read(asked));
        Assert.Null(Files.Write(tables));
        Assert.Contains($"{file}({line},{place + 1}): error TABLE: {column} \"{word}\": {fault}",
            tables.Faults.Select(told => told.ToString()));
    }

    [Fact]
    public void Incomplete_buildings_in_a_hood_drawing_are_reported()
    {
        string drawn = Tables.Read("hoods/new.txt");
        // Leaves a gap in the drawn building, so it no longer fills its 3 x 3 cells.
        Tables tables = new(asked => asked == "hoods/new.txt" ? drawn.Replace("TTT", "TT.") : Tables.Read(asked));
        Assert.Null(Files.Write(tables));
        Assert.Contains("hoods/new.txt(24,29): error TABLE: TACO_SHOP takes 3 x 3 cells", tables.Faults.Select(told => told.ToString()));
    }

    /// <summary>Saved games refer to items by this id.</summary>
    [Fact]
    public void Item_ids_do_not_change() =>
        Assert.Equal([892144338, 184645062], [Authored.Item("TURRET_4_L1").itemId, Authored.Item("TC_L1").itemId]);

    [Theory]
    [InlineData("buildings", "PAWN_SHOP", "PAWN_SHOP_L1")]
    [InlineData("units", "MERC_3", "MERC_3_L1", "RESEARCH_MERC_3_L1")]
    [InlineData("decorations", "DECO_GNOME", "DECO_GNOME")]
    [InlineData("jobs", "MISSION_1_2", "MISSION_1_2_MASTERY_1")]
    [InlineData("cities", "MISSION_SET_2", "MISSION_SET_2_MASTERY_1")]
    [InlineData("boss_fights", "BOSS_4_FIGHT", "BOSS_4_FIGHT_L1")]
    [InlineData("offers", "BUILDER_OFFER_1", "BUILDER_OFFER_1")]
    public void Renamed_items_keep_their_ids(string name, string thing, params string[] items)
    {
        var renamed = Regex.Replace(thing, ".$", "X$0"); // such as PAWN_SHOXP, which is not part of any other name
        Tables tables = new(asked =>
        {
            // Underscores may touch the name but letters and digits may not. MERC_3 is therefore
            // also renamed inside RESEARCH_MERC_3_L1, but not in MERC_30.
            string text = Regex.Replace(Tables.Read(asked), $@"(?<![A-Z0-9]){thing}(?![A-Z0-9])", renamed);
            if (asked != $"tables/{name}.csv") return text;
            // Counts the columns behind "formerly", so that the old name gets into the right cell.
            // With one column behind it, the row MERC_X3,150,,A=1 becomes MERC_X3,150,MERC_3,A=1.
            // The cell has to be empty before.
            int behind = text.Split('\n')[0].Split(',').Reverse().ToList().IndexOf("formerly");
            return Regex.Replace(text, $"(?m)^({renamed},.*),((?:,[^,\n]*){{{behind}}})$", $"$1,{thing}$2");
        });
        var made = Items.Read(Json.Parse(Files.Write(tables)?.Master ?? string.Join('\n', tables.Faults)));
        // The item with the new name must have the id that the real configuration gives to the old
        // name.
        foreach (string item in items) Assert.Equal(Authored.Item(item).itemId, made.GetItemByName(item.Replace(thing, renamed))!.itemId);
    }
}
