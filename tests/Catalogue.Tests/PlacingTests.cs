/*
 * Checks where items can stand, which items take up cells and how units are counted in a camp. The
 * placing test draws a neighbourhood as text, which Drawing offers as ICells, and asks Placing
 * about one item in it. The camp test changes one Json object step by step, so its calls depend on
 * their order.
 */
namespace Catalogue.Tests;

public sealed class PlacingTests
{
    /// <summary>Cells that are drawn with letters. The lower left letter is cell 0, 0.</summary>
    sealed class Drawing(params string[] lines) : ICells
    {
        /// <summary>
        /// Lines are counted from the bottom. The first line sets the width, so the others must not
        /// be shorter. The letter is boxed, so an occupant has to be compared by value; a
        /// comparison by reference would not recognize the item's own cells.
        /// </summary>
        public object? GetOccupant(int x, int z) =>
            z >= 0 && z < lines.Length && x >= 0 && x < lines[0].Length && lines[^(z + 1)][x] is not '.' and var letter ? letter : null;
    }

    static readonly Items Some = new Master().Group(
        "SCENE_ITEMS", """1 SHOP {"C":{"sz":"3x1x2"}}""", """2 POST {"C":{"sz":"2x1x2","vpos":"-28x0x5"}}""",
        """3 GOON {"C":{"wl":"1"}}""", """4 BEACH {"C":{"sz":"60x1x60","ct":"background"}}""").Read();

    /// <summary>
    /// SHOP takes three by two cells and the area runs from -24 up to but not including 24, so the
    /// last positions are 21 and 22. The extreme integers must be refused too, although adding the
    /// size to int.MaxValue would wrap around.
    /// </summary>
    [Theory]
    [InlineData("SHOP", 0, 2, true)]
    [InlineData("SHOP", 1, 0, true)] // its own cells count as free
    [InlineData("SHOP", 2, 0, false)]
    [InlineData("SHOP", -2, 1, false)] // on a corner of another item
    [InlineData("SHOP", 21, 22, true)] // at the edge of the building area
    [InlineData("SHOP", 22, 10, false)]
    [InlineData("SHOP", 10, 23, false)]
    [InlineData("SHOP", -24, -24, true)]
    [InlineData("SHOP", -25, 0, false)]
    [InlineData("SHOP", int.MaxValue, 10, false)]
    [InlineData("SHOP", 10, int.MinValue, false)]
    [InlineData("POST", -28, 5, true)] // at its fixed position in the sea
    [InlineData("POST", 10, 10, false)]
    public void Items_need_free_cells_or_their_own_fixed_position(string item, int x, int z, bool can)
    {
        Drawing hood = new(
            "X....",
            "SSS.O");
        Assert.Equal(can, Placing.CanStand(Some.GetItemByName(item)!, x, z, hood, 'S'));
    }

    [Fact]
    public void Units_and_the_background_occupy_no_cells() =>
        Assert.Equal(["SHOP", "POST"], Some.GetGroup("SCENE_ITEMS")!.items.Where(Placing.TakesCells).Select(item => item.name));

    [Fact]
    public void Assigned_units_are_counted_separately_in_their_camp()
    {
        Json camps = new();
        Camp.Add(camps, "mc01", 101, 5);
        // Assigned units stay in the total: 101 keeps 5 and "101a" becomes 2, which leaves 3 free.
        Camp.Assign(camps["mc01"]!, 101, 2);
        // Taking away more units than there are leaves 0, not a negative count.
        Camp.Add(camps, "mc01", 102, -3);
        Assert.Equal("""{"mc01":{"101":5,"101a":2,"102":0}}""", camps.ToString());
        Assert.Equal((3, 2), (Camp.Free(camps["mc01"], 101), Camp.Assigned(camps["mc01"], 101)));
        Assert.Equal([(101, 5, false), (101, 2, true), (102, 0, false)], Camp.Entries(camps["mc01"]));
    }
}
