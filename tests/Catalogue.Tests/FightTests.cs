/*
 * Checks where units can be dropped in a fight and how the fight is scored. The drop tests put one
 * item into a new DropZone and ask about a point, or snap a tap to a cell. The score tests go
 * through FightScore, from health to damage to stars. The items come from the shared catalogue in
 * Some.
 */
using System.Numerics;

namespace Catalogue.Tests;

public sealed class FightTests
{
    static readonly Items Some = new Master().Group(
        "SCENE_ITEMS", """1 SHOP {"C":{"sz":"2x1x2","ata":"1"},"AIC":{"hp":"500"}}""", """2 ROAD {"C":{"sz":"1x1x1","ct":"road"}}""",
        """3 TRAP {"C":{"ct":"mine"},"AIC":{"hp":"9"}}""", """4 FENCE {"C":{"ct":"wall","ata":"1"},"AIC":{"hp":"900"}}""",
        """5 GOON {"C":{"wl":"1","ata":"1"},"AIC":{"hp":"80"}}""",
        """6 BANK {"C":{"sz":"2x1x2","ct":"bnk","ata":"1"},"AIC":{"hp":"700"}}""").Read();

    static Items.ItemConf Item(string name) => Some.GetItemByName(name)!;

    /// <summary>
    /// SHOP is two cells wide and deep, and a border of one cell around it is closed too. At 0, 0
    /// this closes -1 up to but not including 3 on both axes, so 2.9 fails and 3 passes. ROAD
    /// closes its own cell without a border.
    /// </summary>
    [Theory]
    [InlineData("SHOP", 0, 0, -1, -1, false)] // next to the building
    [InlineData("SHOP", 0, 0, 2.9, 2.9, false)]
    [InlineData("SHOP", 0, 0, 3, 2, true)]
    [InlineData("SHOP", 0, 0, -1.01, 0, true)]
    [InlineData("ROAD", 5, 5, 5, 5, false)]
    [InlineData("ROAD", 5, 5, 6, 5, true)]
    [InlineData("TRAP", 5, 5, 5, 5, true)]
    [InlineData("GOON", 5, 5, 5, 5, true)]
    [InlineData("BANK", 5, 5, 5, 5, true)] // attackers cannot see it
    [InlineData("SHOP", -30, 29, -30, 29, false)] // at the edge of the ground
    [InlineData("SHOP", 0, 0, 30, 0, false)] // outside the ground
    [InlineData("SHOP", 0, 0, double.NaN, 0, false)]
    [InlineData("SHOP", 0, 0, 0, -1e300, false)]
    public void Units_can_be_dropped_only_on_open_ground(string item, int x, int z, double dropX, double dropZ, bool isOpen)
    {
        DropZone zone = new();
        zone.Add(Item(item), x, z);
        Assert.Equal(isOpen, zone.IsOpen(dropX, dropZ));
    }

    [Fact]
    public void Taps_snap_to_the_nearest_cell_of_the_drop_area()
    {
        // Halves are rounded away from zero here: 3.5 becomes 4 and -2.5 becomes -3.
        Assert.Equal((4, -3), DropZone.Snap(new Vector2(3.5f, -2.5f)));
        // Taps beyond the drop area are pulled back to its outermost cells, 26 and -26.
        Assert.Equal((26, -26), DropZone.Snap(new Vector2(30, -99)));
    }

    /// <summary>
    /// Damage is a whole percentage, rounded down and at most 100, so 499 of 1000 is 49. One star
    /// each is given for 50 percent, for the mansion and for 100 percent: 999 with the mansion down
    /// gives two.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 0)]
    [InlineData(499, false, 49, 0)]
    [InlineData(500, false, 50, 1)]
    [InlineData(100, true, 10, 1)]
    [InlineData(999, true, 99, 2)]
    [InlineData(1000, true, 100, 3)]
    [InlineData(2000, true, 100, 3)]
    public void Stars_depend_on_the_damage_and_the_mansion(long destroyed, bool isMansionDown, int damage, int stars)
    {
        Assert.Equal(damage, FightScore.GetDamage(destroyed, 1000));
        Assert.Equal(stars, FightScore.GetStars(damage, isMansionDown));
    }

    /// <summary>
    /// TRAP, FENCE, GOON and BANK have health of their own, so the zeros show that the kind of item
    /// decides, not a lack of health.
    /// </summary>
    [Fact]
    public void Roads_traps_fences_units_and_banks_do_not_count_as_damage() =>
        Assert.Equal([500, 0, 0, 0, 0, 0],
            ((string[])["SHOP", "ROAD", "TRAP", "FENCE", "GOON", "BANK"]).Select(static name => FightScore.GetHealth(Item(name))));
}
