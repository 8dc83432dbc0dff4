/*
 * Adds one draft item per row of asset_briefs and dialogues, filing the assets under the group
 * their row names and the dialogues under a single group.
 */
namespace Content;

/// <summary>Pictures and sounds that are requested by name, and the dialogues of the story.</summary>
static class Art
{
    public static void Write(Draft draft, Tables tables)
    {
        // Only IMAGE_ASSETS items store the model under "th"; other groups use "m".
        foreach (var row in tables["asset_briefs"].Rows)
            draft.Add(draft.Group(row["group"]), row["item"],
                row)["C"].Set(row["group"] == "IMAGE_ASSETS" ? "th" : "m", Pictures.Model(row["item"]));
        foreach (var row in tables["dialogues"].Rows)
        {
            var line = draft.Add(draft.Group("DIALOGUES"), row["item"], row);
            line["LEN"].Copy(row, ("n", "speaker"), ("v", "text"), ("btn", "button"));
            line["C"].Copy(row, ("character", "portrait"), ("other", "other_speaker"));
            // The clip may be added later, since CheckReferences looks for missing items at the
            // end.
            if (row.Has("voice_clip")) line["C"].Set("voice", draft.Reference(row, "voice_clip", row["voice_clip"]));
        }
    }
}
