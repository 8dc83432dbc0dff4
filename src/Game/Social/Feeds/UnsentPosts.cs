namespace Game;

/// <summary>Messages that the player has written but not sent yet.</summary>
public sealed class UnsentPosts : Service<UnsentPosts>
{
    readonly Dictionary<string, string> _texts = [];

    /// <param name="place">Where the message belongs, such as the type and id of a wall.</param>
    public string this[string place]
    {
        get => _texts.GetValueOrDefault(place, "");
        set => _texts[place] = value;
    }

    /// <summary>Shows the unsent message in a new field, and stores what the player writes there.</summary>
    /// <inheritdoc cref="this[string]"/>
    public void Keep(Field field, string place)
    {
        field.Text = this[place];
        field.Changed += text => this[place] = text;
    }
}
