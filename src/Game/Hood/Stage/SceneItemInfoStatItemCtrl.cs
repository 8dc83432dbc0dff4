using Catalogue;

namespace Game;

/// <summary>A stat of an item.</summary>
/// <param name="icon">Name of an interface picture.</param>
/// <param name="gain">Difference to the next level, with its sign.</param>
/// <param name="statInfoKey">Key of the text that a click shows as an explanation; null if there is none.</param>
public sealed record SceneItemInfoStatItemOptions(string icon, string name, string value, string? gain = null, string? statInfoKey = null)
{
    /// <summary>Returns the text for a progress from 0 to 1 towards the next level. Null if the value doesn't change.</summary>
    public Func<float, string>? Between { get; init; }
}

/// <summary>A line with a stat: the current value, and in green the difference to the next level.</summary>
public sealed class SceneItemInfoStatItemCtrl : DataListItemCtrl
{
    [Part] public Image Icon;
    [Part] public Label Name, Value, Gain;

    SceneItemInfoStatItemOptions? _fact;

    public void Show(SceneItemInfoStatItemOptions fact)
    {
        (Icon.Sprite, Name.Text, Value.Text) = (Sprite.Named(fact.icon), fact.name, fact.value);
        (Gain.Text, Gain.Active) = (fact.gain ?? "", fact.gain is not null);
        _fact = fact;
        Node.Clickable = fact.statInfoKey is not null;
    }

    protected override void OnCreate() => Node.Click += () =>
    {
        if (_fact?.statInfoKey is { } key)
            UIController.instance?.ShowStatusInfoWindow(Node, _fact.name,
                Texts.UnescapeLineBreaks(Items.instance.GetLanguage(key, "")), isBeside: true);
    };
}
