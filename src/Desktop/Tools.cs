/*
 * Maps each command-line switch to the function that runs it; Run passes the options on and
 * returns that function's exit code.
 */
namespace Desktop;

/// <summary>Tools for developers that run instead of the game.</summary>
static class Tools
{
    static readonly Dictionary<string, Func<Options, int>> All = new()
    {
        ["--bench"] = Bench.Run,
        ["--gallery"] = GalleryPages.Run,
        ["--catalogue"] = static options => Content.CatalogueSheet.Run(options.ToolArguments),
        ["--models"] = ModelSheet.Run,
        ["--export"] = ModelExport.Run,
        ["--posters"] = PosterSheet.Run,
        ["--icons"] = PosterSheet.Icons,
        ["--pictures"] = PosterSheet.Pictures,
        ["--sounds"] = SoundSheet.Run,
    };

    public static IReadOnlyCollection<string> Names => All.Keys;

    /// <summary>
    /// Tool must be one of Names: null or an unknown name throws here.
    /// </summary>
    public static int Run(Options options) => All[options.Tool!](options);
}
