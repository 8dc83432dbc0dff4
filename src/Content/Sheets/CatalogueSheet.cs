using Basics;
using Catalogue;

namespace Content;

/// <summary>Prints the configuration as readable tables, to check the effect of changed values.</summary>
public static class CatalogueSheet
{
    /// <summary>Groups that are only printed if their name is requested.</summary>
    static readonly string[] HiddenGroups = ["SPRITE_ASSETS", "IMAGE_ASSETS", "SOUND_ASSETS", "TUTORIAL_SOUND_ASSETS",
        "DIALOGUES", "USER_TASKS", "BACKGROUNDS", "SHADOWS", "LANGUAGE", "UI_WINDOWS", "TRANSITION_TIPS"];

    /// <summary>Called for the command-line option "--catalogue".</summary>
    public static int Run(IReadOnlyList<string> words)
    {
        Print(Items.Read(Json.Parse(MasterFile.Text)), string.Join(' ', words), Console.Out);
        return 0;
    }

    /// <param name="word">Part of the name of a group or item, as in the tables or as players see it; empty for everything.</param>
    public static void Print(Items items, string word, TextWriter output)
    {
        Facts facts = new(items);
        int found = 0;
        foreach (var group in items.Groups)
        {
            bool isWhole = Matches(group.groupName, word);
            if (HiddenGroups.Contains(group.groupName) && (word == "" || !isWhole)) continue;
            var shown = group.items.Where(item => isWhole || Matches(item.name, word)
                || item.AtLevel(0) is var first && (Matches(first.locale.name, word) || Matches(first.name, word))).ToList();
            string[][] rows = [.. shown.Select(facts.Of)];
            if (rows.Length == 0 || word == "" && rows.All(static row => row[1..].All(static cell => cell == ""))) continue;
            found += rows.Length;
            output.WriteLine($"\n{string.Join(" / ", Path(group))}");
            Write(["", "cost", "time", "gives", "needs"], rows, output);
        }
        if (found == 0) output.WriteLine($"Nothing in the game is called '{word}'.");
    }

    static bool Matches(string name, string word) =>
        name.Replace('_', ' ').Contains(word.Replace('_', ' '), StringComparison.OrdinalIgnoreCase);

    static IEnumerable<string> Path(Items.GroupConf group) =>
        group.parentGroup is { } parent ? Path(parent).Append(group.groupName) : [group.groupName];

    /// <summary>Prints aligned columns. Empty columns are left out.</summary>
    static void Write(string[] heads, string[][] rows, TextWriter output)
    {
        int[] used = [.. Enumerable.Range(0, heads.Length).Where(column => rows.Any(row => row[column] != ""))];
        int[] widths = [.. used.Select(column => Math.Max(heads[column].Length, rows.Max(row => row[column].Length)))];
        foreach (string[] row in used.Length > 1 ? rows.Prepend(heads) : rows)
            output.WriteLine("  " + string.Join("  ", used.Select((column, at) => row[column].PadRight(widths[at]))).TrimEnd());
    }
}
