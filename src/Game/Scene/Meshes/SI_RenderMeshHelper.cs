using Catalogue;

namespace Game;

/// <summary>Replaces the picture of an item with a model from a file.</summary>
public sealed class SI_RenderMeshHelper(SceneItemBaseCtrl parent)
{
    /// <summary>Loads the mesh from the item's configuration, if there is one.</summary>
    public void LoadConfigured()
    {
        if (Items.instance.GetLinked(parent.itemConf!, "mesh")?.meshDataConfig is not { } mesh) return;
        var player = parent.Node.Get<SI_RenderMeshCtrl>() ?? parent.Node.Attach(new SI_RenderMeshCtrl());
        player.SetParent(parent);
        player.SetAnimationInfo(mesh);
        player.LoadMeshDataAssets();
    }

    /// <param name="path">Address of a model file. If it can't be loaded, the picture does not change.</param>
    public void LoadModel(string path)
    {
        if (!parent.IsAlive()) return;
        if (MeshObject.Find(path) is { } known) CreateMesh(known);
        else parent.Run(MeshObject.Load(path, (loaded, _) =>
        {
            if (loaded is not null) CreateMesh(loaded);
        }));
    }

    public void CreateMesh(MeshObject meshObject)
    {
        var body = parent.renderHelper.SetModel(meshObject.Look.Name);
        body.Attach(new AnimatedModelMeshCtrl()).Init(meshObject.Frames, meshObject.FramesPerSecond);
    }
}
