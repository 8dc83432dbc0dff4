namespace Game;

/// <summary>Messages that the player has written but not sent yet, by wall.</summary>
public sealed class UnsentPosts : Service<UnsentPosts>
{
    readonly Dictionary<string, string> _texts = [];

    /// <param name="wall">Type and id of the wall.</param>
    public string this[string wall]
    {
        get => _texts.GetValueOrDefault(wall, "");
        set => _texts[wall] = value;
    }
}
