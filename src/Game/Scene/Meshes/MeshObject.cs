using Models;

namespace Game;

/// <summary>A model file that has been read, with its textures: any number of items can wear it.</summary>
public sealed class MeshObject
{
    readonly MovingMesh _slowest;

    /// <exception cref="InvalidDataException">Nobody could see it.</exception>
    MeshObject(string path, ModelFile file)
    {
        (this.path, meshData, framesCount) = (path, file.Components, file.FramesCount);
        List<MovingMesh> meshes = [.. meshData.Select(MovingMesh.Of)];
        Look = FileBody.Make(meshes, isEven: true);
        _slowest = meshes.MaxBy(static mesh => mesh.Seconds)!;
    }

    static Dictionary<string, MeshObject> Known => Launch.instance.Keep(static () => new Dictionary<string, MeshObject>());

    public string path { get; }
    public IReadOnlyList<AnimatedModelMeshData> meshData { get; }
    public int framesCount { get; }

    /// <summary>All of its components, as the hood shows them.</summary>
    public Kind Look { get; }

    /// <summary>Of its longest movement.</summary>
    public int Frames => _slowest.Frames;

    /// <inheritdoc cref="Frames"/>
    public float FramesPerSecond => _slowest.FramesPerSecond;

    /// <summary>Null when nobody has opened that yet.</summary>
    public static MeshObject? Find(string path) => Known.GetValueOrDefault(path);

    /// <summary>Fetches a model and its textures. What was read before from that address is read again: it may have changed.</summary>
    /// <param name="path">An address, also one of this device.</param>
    /// <param name="then">Told what it is, or why it is nothing.</param>
    public static IEnumerator<Wait> Load(string path, Action<MeshObject?, string> then)
    {
        var call = App.Current.Http.Get(path);
        yield return call;
        if (call.Answer is not { Status: 200, Body: var body })
        {
            then(null, "There is no such file.");
            yield break;
        }
        var reading = Task.Run(() => ModelFile.Read(body));
        yield return Wait.For(reading);
        if (Fault(reading) is { } damaged)
        {
            then(null, damaged);
            yield break;
        }
        var file = reading.GetAwaiter().GetResult();
        List<byte[]> pictures = [];
        foreach (string name in file.Components.Select(static component => component.textureName))
        {
            bool isPlain = FileCache.IsName(name) && !name.Contains('/'); // or a file could have others read
            var picture = isPlain ? App.Current.Http.Get($"{path[..(path.LastIndexOf('/') + 1)]}{name}.png") : null;
            if (picture is not null) yield return picture;
            if (picture?.Answer is not { Status: 200 })
            {
                then(null, $"Its texture {name}.png is not beside it.");
                yield break;
            }
            pictures.Add(picture.Answer.Body);
        }
        var making = Task.Run(() =>
        {
            for (int i = 0; i < pictures.Count; i++) file.Components[i].texture = Texture.Read(pictures[i]);
            return new MeshObject(path, file);
        });
        yield return Wait.For(making);
        if (Fault(making) is { } fault)
        {
            then(null, fault);
            yield break;
        }
        var made = Known[path] = making.GetAwaiter().GetResult();
        Kinds.Add(made.Look);
        then(made, "");
    }

    /// <summary>What was wrong with the file. Other errors are ours.</summary>
    static string? Fault(Task work) => work.Exception?.InnerException switch
    {
        null => null,
        InvalidDataException damaged => damaged.Message,
        var error => throw new InvalidOperationException("The model could not be read.", error),
    };
}
