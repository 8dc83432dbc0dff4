namespace Game;

/// <summary>The same on a surface in the scene: the backdrop of a preview.</summary>
public sealed class LocalAssetBundleSpriteMeshCtrl : LocalAssetBundleSpriteCtrl
{
    [Part] public Board Mesh;

    protected override void Show(Sprite? picture)
    {
        Mesh.Material.Sprite = picture;
        Mesh.IsSeen |= picture is not null;
    }
}
