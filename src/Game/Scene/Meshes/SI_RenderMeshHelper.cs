using Catalogue;

namespace Game;

/// <summary>Gives an item a body from a file, in place of one of our models.</summary>
public sealed class SI_RenderMeshHelper(SceneItemBaseCtrl parent)
{
    /// <summary>It wears what the configuration names for it, if it does.</summary>
    public void LoadConfigured()
    {
        if (Items.instance.GetLinked(parent.itemConf!, "mesh")?.meshDataConfig is not { } mesh) return;
        var player = parent.Node.Get<SI_RenderMeshCtrl>() ?? parent.Node.Attach(new SI_RenderMeshCtrl());
        player.SetParent(parent);
        player.SetAnimationInfo(mesh);
        player.LoadMeshDataAssets();
    }

    /// <param name="path">Of a model file. When there is none, nothing of it is seen.</param>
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
        var body = parent.renderHelper.Wear(meshObject.Look.Name);
        body.Attach(new AnimatedModelMeshCtrl()).Init(meshObject.Frames, meshObject.FramesPerSecond);
    }
}
