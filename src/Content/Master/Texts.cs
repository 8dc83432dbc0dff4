/*
 * Adds the texts table to items that other writers have already created, and creates items itself
 * only for the groups in Own; rows with an unknown item or field are reported and skipped.
 */
namespace Content;

/// <summary>Texts of the game. Those of a first level apply to all its levels.</summary>
static class Texts
{
    static readonly Dictionary<string, string> Fields = new()
    {
        ["name"] = "n", ["description"] = "d", ["text"] = "v", ["assign_text"] = "asd", ["build_complete_dialogue"] = "dbldc",
        ["drop_line"] = "dd", ["join_line"] = "dbsj", ["first_attack_line"] = "dsf",
    };

    /// <summary>Groups that contain only texts.</summary>
    static readonly string[] Own = ["LANGUAGE", "UI_WINDOWS", "TRANSITION_TIPS", "GENERIC_TASKS"];

    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["texts"].Rows)
        {
            string key = row["item"];
            var item = draft.Find(key);
            // The slash is part of the comparison, so LANGUAGE/YES creates an item, but
            // LANGUAGE_YES is reported as missing.
            if (item is null && Own.FirstOrDefault(group => key.StartsWith(group + "/", StringComparison.Ordinal)) is { } group)
                item = draft.Add(draft.Group(group), key, row);
            if (item is null) row.Report("item", "there is no such item");
            else if (!Fields.TryGetValue(row["field"], out string? field)) row.Report("field", "unknown");
            else item["LEN"].Set(field, row["text"]);
        }
    }
}
