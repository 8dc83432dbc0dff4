namespace Game;

/// <summary>Shows a picture from a bundle on a surface in the scene, such as the backdrop of a preview.</summary>
public sealed class LocalAssetBundleSpriteMeshCtrl : LocalAssetBundleSpriteCtrl
{
    [Part] public Board Mesh;

    protected override void Show(Sprite? picture)
    {
        Mesh.Material.Sprite = picture;
        Mesh.IsSeen |= picture is not null;
    }
}
