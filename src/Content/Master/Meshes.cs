namespace Content;

/// <summary>Models from files, and the units that use them. They only appear in the effects builder.</summary>
static class Meshes
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["meshes"].Rows)
        {
            var extra = draft.Add(draft.Group("EXTRAS", "UNIT_ITEMS"), row["item"], row).SetTexts(row);
            extra["AIC"].Numbers(row, ("sp", "speed")).Set("hp", 100);
            Pictures.SetThumbnail(extra, row["picture"]);
            if (!row.Has("file")) continue;
            var mesh = draft.Add(draft.Group("MESH_ASSETS"), $"{row["item"]}_MESH");
            mesh["C"].Set("md", row["file"] + ".json").Set("tx", row["file"] + ".png")
                .Numbers(row, ("fps", "frames_per_second"), ("rsf", "frames_percent"));
            extra["C"].Set("mesh", mesh.Reference);
        }
    }
}
