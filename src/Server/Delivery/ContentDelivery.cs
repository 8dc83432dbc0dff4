using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>Serves the game's configuration and media, and the two small files that tell clients which versions are current.</summary>
/// <param name="developer">True to serve the structure of the configuration and its full text to development tools.</param>
sealed class ContentDelivery(Master master, string? media, string pictures, bool developer)
{
    const string Bootstrap = "bootstrap";

    /// <summary>
    /// Suffixes of the supported platforms. Clients first look for the entry of their own platform. Here, all platforms use the same media.
    /// </summary>
    static readonly string[] SystemEndings = ["", "_o", "_wn", "_i", "_a", "_wg"];

    public async Task Send(HttpContext context, string path)
    {
        var response = context.Response;
        if (!HttpMethods.IsGet(context.Request.Method) && !HttpMethods.IsHead(context.Request.Method))
            response.StatusCode = StatusCodes.Status405MethodNotAllowed;
        else if (path == "/bootloader.json.gz") await SendText(response, Bootloader().ToString());
        else if (path == $"/{Bootstrap}.gz") await SendText(response, Contents().ToString());
        else if (path == "/items.json" || path == "/" + master.FileName) await SendText(response, master.Text);
        else if (developer && path == "/index.php" && Compile(context.Request.Query["handler"]) is { } text) await SendText(response, text);
        else if (Find(path) is { } file)
        {
            response.ContentType = TypeOf(file.Name);
            response.ContentLength = file.Length;
            await response.SendFileAsync(file.FullName, context.RequestAborted);
        }
        else response.StatusCode = StatusCodes.Status404NotFound;
    }

    string? Compile(string? handler) => handler switch
    {
        "properties_get_structure" => Json.Parse(master.Text)?["structure"]?.ToString(),
        "compile_app" => master.Text,
        _ => null,
    };

    static Json Bootloader()
    {
        Json names = new();
        foreach (string ending in SystemEndings) names["bootstrap_file" + ending] = Bootstrap;
        return names;
    }

    /// <summary>Lists the current files. There are no media packages to download, because all media are part of the game.</summary>
    Json Contents()
    {
        Json versions = new() { ["min_version_code"] = 0, ["current_version_code"] = 0, ["current_version"] = "" };
        return new Json
        {
            ["conf"] = new Json { ["default"] = versions },
            ["master_files"] = Json.List(new Json { ["name"] = "items_json", ["url"] = master.FileName }),
            ["packed_media"] = Json.List(),
        };
    }

    /// <summary>Returns a file in one of the two folders, or null. Paths that lead elsewhere are rejected.</summary>
    FileInfo? Find(string path)
    {
        bool isPicture = path.StartsWith(Pictures.Path, StringComparison.Ordinal);
        string? folder = isPicture ? pictures : media;
        if (isPicture) path = path[Pictures.Path.Length..];
        if (folder is null || path.Contains('\\') || path.Contains('\0')) return null;
        string[] names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (names.Length == 0 || names.Any(name => name.StartsWith('.') || name.Contains(':'))) return null;
        return MediaFile.Find(folder, string.Join('/', names));
    }

    static string TypeOf(string file) => Path.GetExtension(file) switch
    {
        ".json" => "application/json",
        ".png" => "image/png",
        ".jpg" => "image/jpeg",
        ".ogg" => "audio/ogg",
        ".wav" => "audio/wav",
        _ => "application/octet-stream",
    };

    static Task SendText(HttpResponse response, string text)
    {
        response.ContentType = "application/json";
        return response.WriteAsync(text);
    }
}
