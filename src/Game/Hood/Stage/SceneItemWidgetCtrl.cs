using Catalogue;

namespace Game;

public class SceneItemWidgetOptions : WidgetItemOptions
{
    /// <summary>The building or unit that the window belongs to; null for items that have not been built yet.</summary>
    public SceneItemBaseCtrl? parent;

    /// <summary>The item at the level that is shown. Without it, the widget is empty.</summary>
    public Items.ItemConf? itemConf;
}

/// <summary>A part of a stage that shows something about an item. It receives new options whenever another item is selected.</summary>
public abstract class SceneItemWidgetCtrl : WidgetItemCtrl;

public enum SceneItemInfoModes { Build, Info, Upgrade, Research, MobGift }
