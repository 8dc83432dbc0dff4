/*
 * Prints the catalogue sheet for a search word and expects one complete line of the output to
 * match, after runs of spaces are reduced to one so that column widths do not matter.
 */
namespace Content.Tests;

public sealed class SheetTests
{
    [Theory]
    [InlineData("taco shop l2", "TACO_SHOP_L2 2,400 Cash 85 s 1,800 cash/h, 1 crew, 1,700 health, 8 XP TC_L2")]
    [InlineData("goon", "MERC_1_L1 \"Goon\" 30 Product 10 s 150 health, 24 attack, 1 XP PUB_L1")]
    [InlineData("sandcastle", "Nothing in the game is called 'sandcastle'.")]
    public void Searching_for_an_item_prints_its_values(string word, string line)
    {
        StringWriter output = new();
        CatalogueSheet.Print(Authored.Items, word, output);
        Assert.Contains(line,
            output.ToString().Split('\n').Select(it => string.Join(' ', it.Split(' ', StringSplitOptions.RemoveEmptyEntries))));
    }
}
