namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Maximum number of street pieces in a hood.</summary>
    public int GetStreetLimit() => GetGameConfig("MXRDC", 100);

    public bool IsStreet(int itemId) => GetItem(itemId)?.sceneItemInfo.classType == SceneItemInfoClassTypes.Road;
}
