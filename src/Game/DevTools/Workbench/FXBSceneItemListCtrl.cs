using Catalogue;

namespace Game;

/// <summary>Everything that can stand in a scene, by tabs. What is chosen on one tab stays so while others are looked at.</summary>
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
    ];

    [Part] public Box tabContainer, Cards;
    [Part] public Label Level;

    Workbench? _bench;
    Action? _add;

    /// <param name="add">Places what is chosen.</param>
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
        if (Items.instance.GetGroupItem(Tabs[index].Group, Tabs[index].List) is not { } list) return;
        foreach (var (id, _) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
            if (Items.instance.GetItem(id) is { IsSceneItem: true } item) AddCard(item);
    }

    public void UpdateMasteryLevel(int step)
    {
        _bench?.Level = Math.Clamp(_bench.Level + step, 0, HighestLevel);
        Level.Text = $"Level {(_bench?.Level ?? 0) + 1}";
    }

    public void OnAddButton_Click()
    {
        if (_bench is not { Chosen.Count: > 0 }) UIController.instance?.Refuse("No Items Selected");
        else _add!();
    }

    protected override void OnCreate()
    {
        for (int i = 0; i < Tabs.Length; i++)
        {
            int index = i;
            tabContainer.Add(new Button { Text = Tabs[i].Name, Style = Styles.BenchTab, Height = 30 }).Click += () =>
                OnSceneItemTabSwitched(index);
        }
    }

    void AddCard(Items.ItemConf item)
    {
        var card = Templates.EditBaseWindowBottomWidgetItem.Create(Cards);
        card.Model.Show(item);
        card.Show(item.locale.name, 1);
        Mark();
        card.Node.Click += () =>
        {
            if (!_bench!.Chosen.Remove(item.itemId)) _bench.Chosen.Add(item.itemId);
            Mark();
        };

        void Mark() => card.Body.Style = _bench!.Chosen.Contains(item.itemId) ? Styles.StripCardOn : Styles.StripCard;
    }
}
