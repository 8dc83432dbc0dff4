namespace Models;

/// <summary>One component of a model file: a mesh, the name of its texture, and its animations.</summary>
public sealed class AnimatedModelMeshData
{
    /// <summary>An animation, stored as one mesh for each frame.</summary>
    public sealed class StateMesh
    {
        public List<TriangleMesh> meshes { get; init; } = [];

        /// <summary>Frames per second.</summary>
        public float fps { get; init; }
    }

    /// <summary>Null if the component has <see cref="LODMeshes"/> instead.</summary>
    public TriangleMesh? mesh { get; set; }

    /// <summary>The mesh at several levels of detail, for increasing distances.</summary>
    public List<TriangleMesh> LODMeshes { get; } = [];

    /// <summary>Loaded from a separate file next to the model file; see <see cref="textureName"/>.</summary>
    public Texture? texture { get; set; }

    /// <summary>File name of the texture without its extension, ".png".</summary>
    public string textureName { get; set; } = "";

    /// <summary>Animations by name, in the order of the file. Null for a mesh that doesn't move.</summary>
    public OrderedDictionary<string, StateMesh>? stateToMeshesMap { get; set; }

    public string GetAnimationStateName() => stateToMeshesMap is { Count: > 0 } states ? states.GetAt(0).Key : "null";

    /// <summary>Reads the component from a file. This object must still be empty.</summary>
    /// <exception cref="InvalidDataException">The data is not a valid component.</exception>
    /// <exception cref="EndOfStreamException"/>
    public void Read(BinaryReader from)
    {
        const int LeastState = 9, LeastMesh = TriangleMesh.MinBytes;
        int details = from.ReadInt32();
        textureName = from.ReadString();
        from.RequireBytes(details, LeastMesh, "meshes for different distances");
        if (details == 0) mesh = TriangleMesh.Read(from, hasUv: true);
        for (int i = 0; i < details; i++) LODMeshes.Add(TriangleMesh.Read(from, hasUv: true));
        if (!from.ReadBoolean()) return;
        stateToMeshesMap = [];
        int states = from.ReadInt32();
        from.RequireBytes(states, LeastState, "movements");
        for (int i = 0; i < states; i++)
        {
            string name = from.ReadString();
            StateMesh state = new() { fps = from.ReadSingle() };
            int frames = from.ReadInt32();
            from.RequireBytes(frames, LeastMesh, "frames");
            for (int frame = 0; frame < frames; frame++) state.meshes.Add(TriangleMesh.Read(from, hasUv: false));
            if (!stateToMeshesMap.TryAdd(name, state)) throw new InvalidDataException($"Two of its movements are called \"{name}\".");
        }
    }

    /// <summary>Writes the component. The bytes are the same as those from which it was read.</summary>
    public void Write(BinaryWriter to)
    {
        to.Write(LODMeshes.Count);
        to.Write(textureName);
        if (LODMeshes.Count == 0) mesh!.Write(to, hasUv: true);
        foreach (var one in LODMeshes) one.Write(to, hasUv: true);
        to.Write(stateToMeshesMap is not null);
        if (stateToMeshesMap is null) return;
        to.Write(stateToMeshesMap.Count);
        foreach (var (name, state) in stateToMeshesMap)
        {
            to.Write(name);
            to.Write(state.fps);
            to.Write(state.meshes.Count);
            foreach (var frame in state.meshes) frame.Write(to, hasUv: false);
        }
    }
}
