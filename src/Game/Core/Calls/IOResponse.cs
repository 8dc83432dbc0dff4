using Catalogue;

namespace Game;

/// <summary>What came of a request.</summary>
public sealed class IOResponse
{
    /// <summary>What the server says in <see cref="ReplySection.Status"/>.</summary>
    public static class ApiStatus
    {
        public const string Success = "s", Failure = "f";
    }

    public bool success { get; internal set; }

    /// <summary>The player did not want to try again.</summary>
    public bool isCancelled { get; internal set; }

    public Json? json { get; internal set; }
    public string? text { get; internal set; }
    public TextureAsset? texture { get; internal set; }
    public Sound? audio { get; internal set; }
    public AssetBundleAsset? assetBundleAsset { get; internal set; }
    public byte[]? file { get; internal set; }

    public required IORequestOptions orgOptions { get; init; }

    /// <summary>Seconds that the attempt took.</summary>
    public double timeLapsed { get; internal set; }

    /// <summary>Why the attempt failed.</summary>
    internal string? error { get; set; }

    /// <summary>The server did what it was asked for.</summary>
    public bool IsAccepted => success && json?[ReplySection.Status]?.Text == ApiStatus.Success;

    /// <summary>Frees what it holds.</summary>
    public void ClearData()
    {
        texture?.Free();
        assetBundleAsset?.Unload();
        (json, text, texture, audio, assetBundleAsset, file) = (null, null, null, null, null, null);
    }

    /// <summary>Takes over what arrived. On any thread, as long as nobody else has this response.</summary>
    /// <param name="bundleKey">Opens enciphered bundles.</param>
    internal void Read(Answer answer, string url, string? bundleKey)
    {
        switch (orgOptions.type)
        {
            case IORequestOptions.Type.JSON:
                json = Json.Parse(answer.Text);
                if (json is null or { IsNull: true }) error = "io_json_null";
                break;
            case IORequestOptions.Type.Text: text = answer.Text; break;
            case IORequestOptions.Type.Texture: texture = TextureAsset.Read(url, answer.Body); break;
            case IORequestOptions.Type.Audio: audio = Sound.Read(answer.Body); break;
            case IORequestOptions.Type.File: file = answer.Body; break;
            case IORequestOptions.Type.AssetBundle: assetBundleAsset = new(url, AssetBundles.Open(answer.Body, bundleKey)); break;
        }
    }
}
