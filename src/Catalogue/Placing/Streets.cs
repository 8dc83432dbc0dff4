namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Pieces of street that a hood may have.</summary>
    public int GetStreetLimit() => GetGameConfig("MXRDC", 100);

    public bool IsStreet(int itemId) => GetItem(itemId)?.sceneItemInfo.classType == SceneItemInfoClassTypes.Road;
}
