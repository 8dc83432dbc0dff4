using Models;

namespace Game;

/// <summary>
/// Loads animated meshes and their textures by address. Each mesh is
/// loaded once and shared by all its users, so it must not be modified.
/// </summary>
public sealed class MeshAnimationAssets
{
    readonly Dictionary<string, MeshDataAsset> _meshDataCache = [];

    static MeshAnimationAssets It => Launch.instance.GetOrCreate(static () => new MeshAnimationAssets());

    /// <param name="callback">Called immediately if the mesh is already loaded, and never if it cannot be loaded.</param>
    /// <param name="rescale">Factor for the number of frames. Only the first request for a mesh sets it.</param>
    public static void GetMeshDataAsset(string? meshDataUrl, Action<MeshDataAsset> callback, float rescale)
    {
        if (string.IsNullOrEmpty(meshDataUrl)) return;
        var known = It._meshDataCache;
        if (known.TryGetValue(meshDataUrl, out var asset)) callback(asset);
        else Load(meshDataUrl, IORequestOptions.Type.JSON, response =>
        {
            if (!known.TryGetValue(meshDataUrl, out var read)) // another request may have added it meanwhile
            {
                read = MeshDataAsset.Parse(response.json);
                if (read is null) Util.LogError($"{meshDataUrl} is no mesh.");
                else if (rescale != 1) read.ReScaleFrameCount(rescale);
                if (read is not null) known[meshDataUrl] = read;
            }
            if (read is not null) callback(read);
        });
    }

    /// <param name="callback">Receives the content of the file.</param>
    public static void GetTexture(string? url, Action<byte[]> callback)
    {
        if (!string.IsNullOrEmpty(url)) Load(url, IORequestOptions.Type.File, response => callback(response.file!));
    }

    static void Load(string url, IORequestOptions.Type type, Action<IOResponse> then) =>
        SharedLoads.instance.Get(url, then, hearsFailure: false, done => IO.Request(url, null, done, new() { type = type }));
}

/// <summary>A file with animated meshes.</summary>
public sealed class MeshDataAsset
{
    static int _meshDataCounter;

    /// <summary>Unique within the current run.</summary>
    public int assetId { get; } = Interlocked.Increment(ref _meshDataCounter);

    /// <summary>The meshes of one model. They have the same number of frames.</summary>
    public List<MeshDataSet> meshData { get; } = [];

    /// <summary>Returns null if the data is not valid.</summary>
    public static MeshDataAsset? Parse(Json? json)
    {
        if (json?["data"] is not { IsArray: true } data) return null;
        MeshDataAsset asset = new();
        for (int i = 0; i < data.Count; i++)
        {
            if (data[i]!["vrt"] is not { IsArray: true } frames) return null;
            asset.meshData.Add(new()
            {
                vert = Each(frames, static frame => Each(frame, static at => new Vector3(Part(at, 0), Part(at, 1), Part(at, 2)))),
                triangles = data[i]!["tr"] is { } corners ? Each(corners, static corner => (int)(corner.Whole ?? 0)) : null,
                uv = data[i]!["uv"] is { } places ? Each(places, static at => new Vector2(Part(at, 0), Part(at, 1))) : null,
            });
        }
        return asset.meshData.TrueForAll(mesh => mesh.vert.Length == asset.meshData[0].vert.Length && mesh.IsEven) ? asset : null;
    }

    /// <summary>Changes the number of frames. The new frames are interpolated between the old ones.</summary>
    public void ReScaleFrameCount(float scale)
    {
        if (meshData.Count == 0) return;
        int before = meshData[0].vert.Length, after = (int)(before * scale);
        foreach (var mesh in meshData)
        {
            var frames = mesh.vert;
            mesh.vert = new Vector3[after][];
            for (int frame = 0; frame < after; frame++)
            {
                float at = frame / scale;
                int from = Math.Min((int)at, before - 1);
                mesh.vert[frame] = AnimatedMesh.Blend(frames[from], frames[Math.Min(from + 1, before - 1)], at - from);
            }
        }
    }

    static T[] Each<T>(Json list, Func<Json, T> read)
    {
        var all = new T[list.Count];
        for (int i = 0; i < all.Length; i++) all[i] = read(list[i]!);
        return all;
    }

    static float Part(Json numbers, int index) => (float)(numbers[index]?.Number ?? 0);
}

/// <summary>An animated mesh.</summary>
public sealed class MeshDataSet
{
    /// <summary>Texture coordinates of the vertices; null if another file defines them.</summary>
    public Vector2[]? uv { get; init; }

    /// <summary>Indices of vertices, three for each triangle; null if another file defines them.</summary>
    public int[]? triangles { get; init; }

    /// <summary>Positions of the vertices in each frame.</summary>
    public required Vector3[][] vert { get; set; }

    /// <summary>True if all frames have the same number of vertices.</summary>
    public bool IsEven => Array.TrueForAll(vert, frame => frame.Length == vert[0].Length);
}
