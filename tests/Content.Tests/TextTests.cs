/*
 * Checks the authored texts of the game content: names and descriptions, the lines of boss units
 * and the markup inside texts. Each test filters items from Authored down to the offenders and
 * passes a message for each to Authored.None, so one run can name them together instead of
 * stopping at the first.
 */
namespace Content.Tests;

public sealed class TextTests
{
    /// <summary>Everything that players see has a name, and everything that they choose has a description.</summary>
    [Theory]
    [InlineData("SCENE_ITEMS", false), InlineData("RESEARCHES", false), InlineData("MISSIONS", true),
        InlineData("MISSION_SETS", true), InlineData("MISSION_TYPES", true), InlineData("BOSS_FIGHTS", true)]
    [InlineData("OFFERS", false), InlineData("DEALS", false), InlineData("ACHIEVEMENTS", false),
        InlineData("DAILY_TASKS", true), InlineData("USER_TASKS", true), InlineData("GENERIC_TASKS", true)]
    [InlineData("PLAYER_RACES", true), InlineData("NPCS", false), InlineData("TOURNAMENTS", true),
        InlineData("TOURNAMENT_LEAGUES", false), InlineData("CLAN_RANKS", false), InlineData("USER_ACTIONS", true)]
    [InlineData("BUILD_LIST", false), InlineData("CORE_BUILDINGS", true), InlineData("BUSINESS_BUILDINGS", true),
        InlineData("DEFENSE_ITEMS", true), InlineData("UNIT_ITEMS", true), InlineData("DECORATION_ITEMS", true)]
    public void Items_have_names_and_descriptions(string group, bool isDescribed) => Authored.None(Authored.All(group)
        .Where(item => item.locale.name == "" || isDescribed && item.locale.description == "")
        .Select(item => $"{item.name} lacks a {(item.locale.name == "" ? "name" : "description")}"));

    /// <summary>
    /// Concerns only units with a rewardingBossFightConf; an empty text under "dbsj" counts as
    /// missing.
    /// </summary>
    [Fact]
    public void Bosses_have_a_line_for_joining_the_player() =>
    Authored.None(Authored.All("UNIT_ITEMS")
        .Where(unit => unit.sceneItemInfo.rewardingBossFightConf is not null && unit.locale.Get("dbsj") == "").Select(unit => unit.name));

    /// <summary>Tags that are not closed would be displayed as text.</summary>
    [Fact]
    public void Formatting_tags_in_texts_are_closed()
    {
        List<string> faults = [];
        // Items without "LEN" data contribute no keys and are passed over.
        foreach (var item in Authored.Items.Groups.SelectMany(group => group.items))
            foreach (string key in item.data["LEN"]?.Keys ?? [])
            {
                string text = item.data["LEN"]![key]!.Text!;
                // "<color" does not match "</color" because of the slash, so "<color=red>a" gives
                // 2 against 1 and is reported. Blanks at either end of a text are faults, too.
                if (text.Count(letter => letter == '<') != text.Count(letter => letter == '>')
                    || Count(text, "<color") != Count(text, "</color") || Count(text, "<size") != Count(text, "</size")
                    || text != text.Trim()) faults.Add($"{item.name} {key}: {text}");
            }
        Authored.None(faults);

        // Split yields one part more than there are matches. Both sides of each comparison have
        // this surplus, so it cancels out.
        static int Count(string text, string part) => text.Split(part).Length;
    }
}
