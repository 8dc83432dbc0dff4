namespace Content;

/// <summary>Values that the whole game reads by name.</summary>
static class Settings
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["game_config"].Rows)
        {
            var setting = draft.Add(draft.Group("GAME_CONFIGS"), row["key"], row, "key")["C"];
            // The table names the town centre; the game looks for its number.
            if (row["key"] == "TCIID") setting.Set("v", draft.Reference(row, "value", row["value"])["item:".Length..]);
            else setting.Set("v", row["value"]);
        }
    }
}
