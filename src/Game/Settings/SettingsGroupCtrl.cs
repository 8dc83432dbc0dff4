/*
 * Shows a titled group of switches, with one SettingItem row in the inner list for each entry of
 * groupItems.
 */
namespace Game;

public sealed class SettingsGroupOptions : WidgetItemOptions
{
    public required string groupName;
    public required SettingItemOptions[] groupItems;
}

/// <summary>Related settings with a common title.</summary>
public sealed class SettingsGroupCtrl : WidgetItemCtrl
{
    [Part] public DataListCtrl List;
    [Part] public Label GroupName;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // The group is itself a row of the panel's list, so its options arrive wrapped in
        // DataListItemOptions. With other options, nothing is rendered.
        if (GetOptions<DataListItemOptions>()?.item is not SettingsGroupOptions own) return;
        GroupName.Text = own.groupName.ToUpperInvariant();
        ((Grid)List.Node).Columns = own.groupItems.Length > 1 ? 2 : 1; // a single setting uses the whole width
        List.RenderItems(new() { items = own.groupItems, componentPrefab = Templates.SettingItem });
    }
}
