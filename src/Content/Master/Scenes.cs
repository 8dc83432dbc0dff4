/*
 * Writes each scene with its ground and its tint, and with the chance of rain, clouds and snow by
 * day and by night.
 */
namespace Content;

static class Scenes
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["scenes"].Rows)
        {
            // Builds the branch from the top, so that each parent exists before a group is placed
            // below it.
            draft.Group("SCENES");
            draft.Group(row["parent_group"], "SCENES");
            var item = draft.Add(draft.Group(row["group"], row["parent_group"]), row["item"], row);
            item["C"].Set("sbg", draft.Reference(row, "ground", row["ground"]))
                .Numbers(row, ("tch", "tint_hue"), ("derain", "rain_day_percent"), ("nerain", "rain_night_percent"),
                    ("decloud", "cloud_day_percent"), ("necloud", "cloud_night_percent"),
                    ("desnow", "snow_day_percent"), ("nesnow", "snow_night_percent"));
        }
    }
}
