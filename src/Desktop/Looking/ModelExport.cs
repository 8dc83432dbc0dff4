using Basics;
using Engine.Raylib;
using Models;

namespace Desktop;

/// <summary>
/// Exports a model with its animation and texture. The files can be edited in other
/// programs and opened in the effects builder, or be used by the configuration.
/// </summary>
static class ModelExport
{
    const int Frames = 8;
    const float Speed = 10;

    /// <summary>Expects a name, such as "merc-6/walk", and a folder for the files.</summary>
    public static int Run(Options options)
    {
        if (options.ToolArguments is not [var name, var folder])
            throw new ArgumentException("--export takes the name of a model and a folder.");
        var kind = Kinds.Find(name) ?? throw new ArgumentException($"There is no '{name}'.");
        string path = Path.Combine(folder, name.Replace('/', '-'));
        string movement = name[(name.IndexOf('/', StringComparison.Ordinal) + 1)..];
        var data = ModelExporter.Write(kind, Path.GetFileName(path), movement, kind.FrameCount > 1 ? Frames : 1, Speed);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(path + ".model", new ModelFile([data], Frames).Write());
        File.WriteAllText(path + ".json", Tell(data).ToString());
        PosterPress.Save(data.texture!.Pixels, data.texture.Width, data.texture.Height, path + ".png");
        return 0;
    }

    /// <summary>Writes the same model in the format of the configuration, with the points of all frames.</summary>
    static Json Tell(AnimatedModelMeshData data)
    {
        Json frames = Json.List(), triangles = Json.List(), places = Json.List();
        foreach (var frame in data.stateToMeshesMap?.GetAt(0).Value.meshes ?? [data.mesh!])
        {
            var points = Json.List();
            foreach (var at in frame.Points) points.Add(Numbers(at.X, at.Y, at.Z));
            frames.Add(points);
        }
        foreach (int corner in data.mesh!.Triangles) triangles.Add(corner);
        foreach (var at in data.mesh.Uv!) places.Add(Numbers(at.X, at.Y));
        return new() { ["data"] = Json.List(new Json { ["vrt"] = frames, ["tr"] = triangles, ["uv"] = places }) };
    }

    static Json Numbers(params ReadOnlySpan<float> numbers)
    {
        var list = Json.List();
        foreach (float number in numbers) list.Add(Math.Round(number, 3));
        return list;
    }
}
