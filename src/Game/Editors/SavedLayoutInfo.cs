namespace Game;

/// <summary>An arrangement of the hood that the player has kept on the server.</summary>
public sealed class SavedLayoutInfo
{
    /// <summary>Empty for the hood as it stands.</summary>
    public string layoutId { get; init; } = "";

    public string layoutName { get; private set; } = "";

    /// <summary>In seconds, by the server's clock.</summary>
    public long timeCreated { get; private set; }

    /// <summary>Of its picture.</summary>
    public string previewUrl { get; private set; } = "";

    /// <summary>Of the hood as it stands, while the editor is open.</summary>
    public Sprite? previewTexture { get; init; }

    /// <summary>What the entry leaves out stays.</summary>
    public void UpdateData(Json entry)
    {
        layoutName = entry["n"]?.Text?.ToUpperInvariant() ?? layoutName;
        timeCreated = entry["tc"]?.Whole ?? timeCreated;
        previewUrl = entry["th"]?.Text ?? previewUrl;
    }
}
