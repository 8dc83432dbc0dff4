using Models;

namespace Game;

/// <summary>A model with its textures that was loaded from a file. Any number of items can use it.</summary>
public sealed class MeshObject
{
    readonly AnimatedMesh _slowest;

    /// <exception cref="InvalidDataException">The model is empty or too large.</exception>
    MeshObject(string path, ModelFile file)
    {
        (this.path, meshData, framesCount) = (path, file.Components, file.FramesCount);
        List<AnimatedMesh> meshes = [.. meshData.Select(AnimatedMesh.Of)];
        Look = FileModel.Make(meshes, isEven: true);
        _slowest = meshes.MaxBy(static mesh => mesh.Seconds)!;
    }

    static Dictionary<string, MeshObject> Known => Launch.instance.GetOrCreate(static () => new Dictionary<string, MeshObject>());

    public string path { get; }
    public IReadOnlyList<AnimatedModelMeshData> meshData { get; }
    public int framesCount { get; }

    /// <summary>The whole model as it is drawn in the hood.</summary>
    public Kind Look { get; }

    /// <summary>Number of frames of the longest animation.</summary>
    public int Frames => _slowest.Frames;

    /// <summary>Frames per second of the longest animation.</summary>
    public float FramesPerSecond => _slowest.FramesPerSecond;

    /// <summary>Returns a model that has already been loaded, or null.</summary>
    public static MeshObject? Find(string path) => Known.GetValueOrDefault(path);

    /// <summary>
    /// Loads a model and its textures. A model that was already loaded from
    /// this address is loaded again, because the file may have changed.
    /// </summary>
    /// <param name="path">Address of the file on the internet or on this device.</param>
    /// <param name="then">Receives the model, or null and an error message.</param>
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
            // prevents a model file from accessing files in other folders
            bool isPlain = FileCache.IsValidFileName(name) && !name.Contains('/');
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

    /// <summary>
    /// Returns the error message for an invalid file; null if there was no error. All other exceptions are errors of the program.
    /// </summary>
    static string? Fault(Task work) => work.Exception?.InnerException switch
    {
        null => null,
        InvalidDataException damaged => damaged.Message,
        var error => throw new InvalidOperationException("The model could not be read.", error),
    };
}
