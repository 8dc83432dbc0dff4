using Catalogue;

namespace Game;

/// <summary>All items that can be placed in a scene, in tabs. The selection is kept when the tab changes.</summary>
public sealed class FXBSceneItemListCtrl : Component<Box>
{
    const int HighestLevel = 20;

    static readonly (string Name, string Group, string List)[] Tabs =
    [
        ("BOSSES", "UNITS_LIST", "HENCHMEN_LIST"), ("MERCS", "TRAIN_LIST", "MERC_LIST"),
        ("THUGS", "TRAIN_LIST", "MOB_LIST"), ("NPC", "MISC_LIST", "NPC_LIST"),
        ("MISC", "MISC_LIST", "MISC_LIST"), ("TOWNCENTER", "MISC_LIST", "CORE_BUILDING_LIST"), ("ATTACK", "BUILD_LIST", "ATTACK_BUILDINGS"),
        ("BUSINESS", "BUILD_LIST", "BUSINESSES"), ("DECORATIONS", "BUILD_LIST", "DECORATIONS"),
        ("DEFENSE", "BUILD_LIST", "DEFENSE_BUILDINGS"),
        ("FILES", "BUILD_TEST_LIST", "EXTRAS"),
    ];

    /// <summary>Index of the last tab, which lists model files, including those that the developer has opened.</summary>
    static readonly int Files = Tabs.Length - 1;

    /// <summary>Initial text of the file field: a model that comes with the game.</summary>
    const string Example = "samples/merc-6-walk.model";

    [Part] public Box tabContainer, Cards;
    [Part] public Label Level;
    [Part] public InputRowCtrl FileRow;

    Workbench? _bench;
    Action? _add;

    /// <param name="add">Called to place the selected items.</param>
    public void Show(Workbench bench, Action add)
    {
        (_bench, _add) = (bench, add);
        UpdateMasteryLevel(0);
        OnSceneItemTabSwitched(0);
    }

    public void OnSceneItemTabSwitched(int index)
    {
        for (int i = 0; i < Tabs.Length; i++) ((Box)tabContainer.Children[i]).Style = i == index ? Styles.BenchTabOn : Styles.BenchTab;
        Cards.DestroyChildren();
        FileRow.Node.Active = index == Files;
        if (Items.instance.GetGroupItem(Tabs[index].Group, Tabs[index].List) is not { } list) return;
        foreach (var (id, _) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
            if (Items.instance.GetItem(id) is { IsSceneItem: true } item) AddCard(item);
        if (index == Files) foreach (var file in _bench!.Opened) AddCard(file);
    }

    public void UpdateMasteryLevel(int step)
    {
        _bench?.Level = Math.Clamp(_bench.Level + step, 0, HighestLevel);
        Level.Text = $"Level {(_bench?.Level ?? 0) + 1}";
    }

    public void OnAddButton_Click()
    {
        if (_bench is not { HasChoice: true })
        {
            UIController.instance?.ShowError("No Items Selected");
            return;
        }
        _add!();
        UIController.instance?.Flier("Placed Selected Items In City");
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < Tabs.Length; i++)
        {
            int index = i;
            tabContainer.Add(new Button { Text = Tabs[i].Name, Style = Styles.BenchTab, Height = 30 }).Click += () =>
                OnSceneItemTabSwitched(index);
        }
        FileRow.Field.Text = Example;
        FileRow.Sent += OpenFile;
    }

    /// <summary>Loads a model file and selects it, or shows an error message.</summary>
    void OpenFile(string text)
    {
        string path = Workbench.AddressOf(text);
        Run(MeshObject.Load(path, (file, fault) =>
        {
            if (file is null)
            {
                UIController.instance?.ShowError(fault);
                return;
            }
            _bench!.Opened.RemoveAll(other => other.path == path);
            _bench.Opened.Add(file);
            if (!_bench.ChosenFiles.Contains(path)) _bench.ChosenFiles.Add(path);
            OnSceneItemTabSwitched(Files);
        }));
    }

    /// <summary>Adds the card of an item, with the item's number in the configuration.</summary>
    void AddCard(Items.ItemConf item)
    {
        var card = AddCard(item.locale.name, _bench!.Chosen, item.itemId);
        card.Model.Show(item);
        card.Body.Add(new Label { Style = Styles.Caption, FontSize = 12, Text = $"{item.itemIdOrg}", Wraps = false,
            Anchor = Anchor.TopLeft, Margin = new(7, 5), Touchable = false });
    }

    void AddCard(MeshObject file)
    {
        var card = AddCard(Path.GetFileNameWithoutExtension(file.path), _bench!.ChosenFiles, file.path);
        card.Model.WithoutCard = true;
        card.Model.Model = file.Look.Name;
    }

    /// <param name="chosen">List of selected entries. A click on the card adds the entry or removes it.</param>
    EditBaseWindowBottomWidgetItemCtrl AddCard<T>(string name, List<T> chosen, T what)
    {
        var card = Templates.EditBaseWindowBottomWidgetItem.Create(Cards);
        card.Show(name, 1);
        Mark();
        card.Node.Click += () =>
        {
            if (!chosen.Remove(what)) chosen.Add(what);
            Mark();
        };
        return card;

        void Mark() => card.Body.Style = chosen.Contains(what) ? Styles.StripCardOn : Styles.StripCard;
    }
}
