using System.Text.RegularExpressions;
using Catalogue;

namespace Game;

/// <summary>Changes how an item fights, sounds and looks, while it stands on the workbench and does it.</summary>
public sealed class FXBSceneItemPropertyListCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label ItemName, ItemID;
    [Part] public Box Categories, SettingsScroller;
    [Part] public Field Search;

    readonly Dictionary<Items.ItemConf, ItemTrial> _trials = [];
    Items.ItemConf? _item;
    Action? _changed;
    int _category;

    /// <summary>All that can be said of items, as the server tells it.</summary>
    public Json? Structure { private get; set; }

    /// <param name="item">At its level.</param>
    /// <param name="changed">It is something else now.</param>
    public void Show(Items.ItemConf item, Action changed)
    {
        (_item, _changed) = (item, changed);
        if (_trials.TryAdd(item, new(item, Structure)) && _trials[item].IsSaved) Tell(_trials[item].Load());
        Model.Show(item);
        (ItemName.Text, ItemID.Text) = (item.locale.name, $"{item.itemIdOrg}");
        Render(_category);
    }

    public void Render(int category)
    {
        const int Range = 0; // the category that has one
        _category = category;
        for (int i = 0; i < ItemTrial.Categories.Length; i++)
            ((Box)Categories.Children[i]).Style = i == category ? Styles.BenchTabOn : Styles.BenchTab;
        SettingsScroller.DestroyChildren();
        if (_item is null) return;
        string name = ItemTrial.Categories[category].Name;
        var record = _trials[_item].Record[name]!;
        List<string> options = [];
        for (int i = 0; i < record["options"]!.Count; i++) options.Add(record["options"]![i]!.Text!);
        (Search.Active, Search.Hint) = (options.Count > 0, name == ItemTrial.Effects ? "Enter particle prefab name..." : "Search");
        var found = Find(options, Search.Text);
        for (int i = 0; record["properties"]![i] is { } property; i++)
        {
            string field = property["property_name"]!.Text!, value = record["data"]![field]!.Text!;
            Templates.FXBSceneItemPropertyListRow.Create(SettingsScroller).Show(
                property["property_display_name"]!.Text!, value, property["property_value_type"]!.Text!, category == Range && field == "r",
                property["property_value_type"]!.Text == ItemTrial.Text ? []
                    : found.Contains(value) || value == "" || options.Count == 0 ? found : [value, .. found],
                    to => Tell(_trials[_item].Set(name, field, to)));
        }
    }

    public void OnClickSaveToDisk()
    {
        if (_item is not null && _trials[_item].Save() is var fault) UIController.instance!.Flier(fault ?? "All Settings Saved");
    }

    public void OnClickLoad()
    {
        if (_item is null || !Tell(_trials[_item].Load())) return;
        UIController.instance!.Flier("All Settings Loaded");
        Render(_category);
    }

    public void OnClickReset()
    {
        if (_item is null) return;
        _trials[_item].PutBack();
        _trials[_item] = new(_item, Structure);
        _changed?.Invoke();
        Render(_category);
    }

    protected override void OnCreate()
    {
        string[] names = ["AI", "SOUND", "MODEL", "EFFECTS"];
        for (int i = 0; i < names.Length; i++)
        {
            int index = i;
            Categories.Add(new Button { Text = names[i], Style = Styles.BenchTab, Height = 30 }).Click += () => Render(index);
        }
        Search.Done += _ => Render(_category);
    }

    /// <summary>Whatever ends the workbench, the game is played by its own rules afterwards.</summary>
    protected override void OnDestroy()
    {
        foreach (var trial in _trials.Values) trial.PutBack();
    }

    /// <returns>False when something was wrong.</returns>
    bool Tell(string? fault)
    {
        if (fault is null) _changed?.Invoke();
        else UIController.instance!.Refuse(fault);
        return fault is null;
    }

    /// <param name="pattern">Plain text when it is no pattern, or one that takes too long.</param>
    internal static List<string> Find(List<string> names, string pattern)
    {
        try
        {
            Regex search = new(pattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant, TimeSpan.FromSeconds(0.1));
            return names.FindAll(name => search.IsMatch(name));
        }
        catch (Exception error) when (error is ArgumentException or RegexMatchTimeoutException)
        {
            return names.FindAll(name => name.Contains(pattern, StringComparison.OrdinalIgnoreCase));
        }
    }
}
