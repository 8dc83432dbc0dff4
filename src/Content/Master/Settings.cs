namespace Content;

/// <summary>Settings that the game reads by name.</summary>
static class Settings
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["game_config"].Rows)
        {
            var setting = draft.Add(draft.Group("GAME_CONFIGS"), row["key"], row, "key")["C"];
            // The table contains the name of the town centre, but the game expects its id.
            if (row["key"] == "TCIID") setting.Set("v", draft.Reference(row, "value", row["value"])["item:".Length..]);
            else setting.Set("v", row["value"]);
        }
    }
}
