namespace Game;

/// <summary>Name, level and description of an item.</summary>
public sealed class SceneItemPreviewInfoWidgetCtrl : SceneItemWidgetCtrl
{
    [Part] public Label Level, Name, Description;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is SceneItemWidgetOptions { itemConf: { } item })
            Show(item.locale.name, Util.DecodeEncodedNonAsciiCharacters(item.locale.description) ?? "", item.masteryLevel + 1);
    }

    /// <param name="level">Level as shown to players, from 1.</param>
    public void Show(string name, string description, int level) =>
        (Name.Text, Description.Text, Level.Text) = (name.ToUpperInvariant(), description, $"{level}");
}
