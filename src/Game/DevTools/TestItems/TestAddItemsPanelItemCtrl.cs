using Catalogue;

namespace Game;

/// <summary>A test item. A click places it in the hood like a purchase.</summary>
public sealed class TestAddItemsPanelItemCtrl : DataListItemCtrl
{
    Items.ItemConf? _itemConf;

    [Part] public Label Name;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf item }) return;
        _itemConf = item;
        Name.Text = item.locale.name;
    }

    public void OnClickAddItemButton()
    {
        if (_itemConf is not { } item) return;
        Up<ClosableWindowCtrl>()?.Close(); // the window covers the hood
        SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(item.itemId);
    }
}
