/*
 * Lets one try out property values on an item and save, load or reset them. Show picks the item
 * and keeps an ItemOverrides for it in _trials; Render then builds one row per property of the
 * chosen category. An edit in a row goes to Set and its result to Tell, which either announces the
 * change or shows the error, and the returned bool tells the row whether to keep the value. When
 * the control is destroyed, the trials of all items shown are undone.
 */
using System.Text.RegularExpressions;
using Catalogue;

namespace Game;

/// <summary>Edits the combat values, sounds and pictures of an item while it is on the workbench.</summary>
public sealed class FXBSceneItemPropertyListCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public ModelPictureCtrl Model;
    [Part] public Label ItemName, ItemID;
    [Part] public Box Categories, SettingsScroller;
    [Part] public Field Search;

    /// <summary>
    /// Keeps an entry for every item shown so far, so edits survive a switch to another item and
    /// can still be undone at the end.
    /// </summary>
    readonly Dictionary<Items.ItemConf, ItemOverrides> _trials = [];
    Items.ItemConf? _item;
    Action? _changed;
    int _category;

    /// <summary>Structure of the configuration: all properties that items can have, as sent by the server.</summary>
    public Json? Structure { private get; set; }

    /// <param name="item">The item at its level.</param>
    /// <param name="changed">Called after the item's properties have changed.</param>
    public void Show(Items.ItemConf item, Action changed)
    {
        (_item, _changed) = (item, changed);
        // Saved values are loaded only on the first visit; later TryAdd returns false, and unsaved
        // edits are not overwritten. The callback must be set before this, since Tell invokes it.
        if (_trials.TryAdd(item, new(item, Structure)) && _trials[item].IsSaved) Tell(_trials[item].Load());
        Model.Show(item);
        (ItemName.Text, ItemID.Text) = (item.locale.name, $"{item.itemIdOrg}");
        Render(_category);
    }

    /// <summary>
    /// The tabs are styled before the check for an item, so a category can be chosen in advance and
    /// is used by the next Show.
    /// </summary>
    public void Render(int category)
    {
        const int Range = 0; // index of the category with the range property
        _category = category;
        for (int i = 0; i < ItemOverrides.Categories.Length; i++)
            ((Box)Categories.Children[i]).Style = i == category ? Styles.BenchTabOn : Styles.BenchTab;
        SettingsScroller.DestroyChildren();
        if (_item is null) return;
        string name = ItemOverrides.Categories[category].Name;
        var record = _trials[_item].Record[name]!;
        List<string> options = [];
        for (int i = 0; i < record["options"]!.Count; i++) options.Add(record["options"]![i]!.Text!);
        (Search.Active, Search.Hint) = (options.Count > 0, name == ItemOverrides.Effects ? "Enter particle prefab name..." : "Search");
        var found = Find(options, Search.Text);
        // Ends at the first index that yields null, so no count is needed.
        for (int i = 0; record["properties"]![i] is { } property; i++)
        {
            string field = property["property_name"]!.Text!, value = record["data"]![field]!.Text!;
            // Only "r" in the first category gets the slider. Text properties get no options and
            // so a free field. Otherwise the current value is put in front if the search has
            // filtered it out: with value c and matches a and b, the list is c, a, b, so the row
            // can still show what is set.
            Templates.FXBSceneItemPropertyListRow.Create(SettingsScroller).Show(
                property["property_display_name"]!.Text!, value, property["property_value_type"]!.Text!, category == Range && field == "r",
                property["property_value_type"]!.Text == ItemOverrides.Text ? []
                    : found.Contains(value) || value == "" || options.Count == 0 ? found : [value, .. found],
                    to => Tell(_trials[_item].Set(name, field, to)));
        }
    }

    public void OnClickSaveToDisk()
    {
        // The pattern with var always matches and merely names the result, so a flier appears
        // either way: the fault, or the success text if it is null.
        if (_item is not null && _trials[_item].Save() is var fault) UIController.instance!.Flier(fault ?? "All Settings Saved");
    }

    public void OnClickLoad()
    {
        // Tell has already shown the error or announced the change; the rows are rebuilt only
        // after success.
        if (_item is null || !Tell(_trials[_item].Load())) return;
        UIController.instance!.Flier("All Settings Loaded");
        Render(_category);
    }

    public void OnClickReset()
    {
        if (_item is null) return;
        // The values are restored first, so that the new overrides start from the item's original
        // state.
        _trials[_item].Restore();
        _trials[_item] = new(_item, Structure);
        _changed?.Invoke();
        Render(_category);
    }

    protected override void OnCreate()
    {
        string[] names = ["AI", "SOUND", "MODEL", "EFFECTS"];
        for (int i = 0; i < names.Length; i++)
        {
            // Each handler needs its own copy; the loop variable is shared and would be 4 for all
            // of them by the time of a click.
            int index = i;
            Categories.Add(new Button { Text = names[i], Style = Styles.BenchTab, Height = 30 }).Click += () => Render(index);
        }
        Search.Done += _ => Render(_category);
    }

    /// <summary>Restores the original values, however the workbench is closed.</summary>
    protected override void OnDestroy()
    {
        foreach (var trial in _trials.Values) trial.Restore();
    }

    /// <returns>False if there was an error.</returns>
    bool Tell(string? fault)
    {
        // Null means success here, as in the results of Load and Set.
        if (fault is null) _changed?.Invoke();
        else UIController.instance!.ShowError(fault);
        return fault is null;
    }

    /// <param name="pattern">Regular expression. If it is invalid or takes too long, it is treated as plain text.</param>
    internal static List<string> Find(List<string> names, string pattern)
    {
        // Matching is inside the try as well, because the time limit applies to each IsMatch and
        // not to the constructor. "fx(" is an invalid expression and is therefore searched for
        // literally. An empty pattern matches every name, so an empty search field filters
        // nothing.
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
