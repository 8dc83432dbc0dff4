using Catalogue;

namespace Game;

/// <summary>One of them, to be placed like anything that is bought.</summary>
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
        Up<ClosableWindowCtrl>()?.Close(); // the place for it lies behind
        SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(item.itemId);
    }
}
