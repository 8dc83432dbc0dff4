namespace Game;

/// <summary>A layout of the hood that the player has saved on the server.</summary>
public sealed class SavedLayoutInfo
{
    /// <summary>Empty for the active layout.</summary>
    public string layoutId { get; init; } = "";

    public string layoutName { get; private set; } = "";

    /// <summary>Unix time in seconds.</summary>
    public long timeCreated { get; private set; }

    public string previewUrl { get; private set; } = "";

    /// <summary>Picture of the active layout. Null for saved layouts.</summary>
    public Sprite? previewTexture { get; init; }

    /// <summary>Fields that are missing in the entry keep their values.</summary>
    public void UpdateData(Json entry)
    {
        layoutName = entry["n"]?.Text?.ToUpperInvariant() ?? layoutName;
        timeCreated = entry["tc"]?.Whole ?? timeCreated;
        previewUrl = entry["th"]?.Text ?? previewUrl;
    }
}
