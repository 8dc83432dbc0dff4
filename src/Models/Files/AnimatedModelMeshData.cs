namespace Models;

/// <summary>One component of a model file: a mesh, the name of its texture, and how it moves.</summary>
public sealed class AnimatedModelMeshData
{
    /// <summary>A movement: the mesh at each of its moments.</summary>
    public sealed class StateMesh
    {
        public List<TriangleMesh> meshes { get; init; } = [];

        /// <summary>Frames in a second.</summary>
        public float fps { get; init; }
    }

    /// <summary>Null for what has <see cref="LODMeshes"/>.</summary>
    public TriangleMesh? mesh { get; set; }

    /// <summary>The same for ever greater distances.</summary>
    public List<TriangleMesh> LODMeshes { get; } = [];

    /// <summary>Lies beside the file, under <see cref="textureName"/>.</summary>
    public Texture? texture { get; set; }

    /// <summary>Without its ending, which is ".png".</summary>
    public string textureName { get; set; } = "";

    /// <summary>Movements by name, in the order of the file. Null for what only stands.</summary>
    public OrderedDictionary<string, StateMesh>? stateToMeshesMap { get; set; }

    public string GetAnimationStateName() => stateToMeshesMap is { Count: > 0 } states ? states.GetAt(0).Key : "null";

    /// <summary>Fills an empty one.</summary>
    /// <exception cref="InvalidDataException">There is no sound component.</exception>
    /// <exception cref="EndOfStreamException"/>
    public void Read(BinaryReader from)
    {
        const int LeastState = 9, LeastMesh = TriangleMesh.Least;
        int details = from.ReadInt32();
        textureName = from.ReadString();
        from.NeedRoom(details, LeastMesh, "meshes for different distances");
        if (details == 0) mesh = TriangleMesh.Read(from, hasUv: true);
        for (int i = 0; i < details; i++) LODMeshes.Add(TriangleMesh.Read(from, hasUv: true));
        if (!from.ReadBoolean()) return;
        stateToMeshesMap = [];
        int states = from.ReadInt32();
        from.NeedRoom(states, LeastState, "movements");
        for (int i = 0; i < states; i++)
        {
            string name = from.ReadString();
            StateMesh state = new() { fps = from.ReadSingle() };
            int frames = from.ReadInt32();
            from.NeedRoom(frames, LeastMesh, "frames");
            for (int frame = 0; frame < frames; frame++) state.meshes.Add(TriangleMesh.Read(from, hasUv: false));
            if (!stateToMeshesMap.TryAdd(name, state)) throw new InvalidDataException($"Two of its movements are called \"{name}\".");
        }
    }

    /// <summary>The very bytes from which it was read.</summary>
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
