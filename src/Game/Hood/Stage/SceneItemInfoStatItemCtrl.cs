using Catalogue;

namespace Game;

/// <summary>One thing that a number says of an item.</summary>
/// <param name="icon">A picture of the interface.</param>
/// <param name="gain">What the next level adds, with its sign.</param>
/// <param name="statInfoKey">Of the text that explains it; tapped, it is told.</param>
public sealed record SceneItemInfoStatItemOptions(string icon, string name, string value, string? gain = null, string? statInfoKey = null)
{
    /// <summary>What it says on the way to the next level, from 0 to 1. Null for what does not change.</summary>
    public Func<float, string>? Between { get; init; }
}

/// <summary>A thing in numbers: what it has now, and in green what the next level adds.</summary>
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
    }

    protected override void OnCreate() => Node.Click += () =>
    {
        if (_fact?.statInfoKey is { } key)
            UIController.instance?.ShowStatusInfoWindow(Node, _fact.name,
                Texts.Lines(Items.instance.GetLanguage(key, "")), isBeside: true);
    };
}
