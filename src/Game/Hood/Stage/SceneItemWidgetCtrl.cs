using Catalogue;

namespace Game;

public class SceneItemWidgetOptions : WidgetItemOptions
{
    /// <summary>The building or person that the window is about; none for what is not built yet.</summary>
    public SceneItemBaseCtrl? parent;

    /// <summary>What is shown, at its level. Nothing is shown without it.</summary>
    public Items.ItemConf? itemConf;
}

/// <summary>
/// A piece of a stage that tells something of one thing. It is given its options again whenever another thing is chosen, and then
/// shows that one.
/// </summary>
public abstract class SceneItemWidgetCtrl : WidgetItemCtrl;

/// <summary>What a stage is for.</summary>
public enum SceneItemInfoModes { Build, Info, Upgrade, Research, MobGift }
