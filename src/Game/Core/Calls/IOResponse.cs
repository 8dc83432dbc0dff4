using Catalogue;

namespace Game;

/// <summary>The result of a request.</summary>
public sealed class IOResponse
{
    /// <summary>Values of <see cref="ReplySection.Status"/>.</summary>
    public static class ApiStatus
    {
        public const string Success = "s", Failure = "f";
    }

    public bool success { get; internal set; }

    /// <summary>True if the player has decided not to try again.</summary>
    public bool isCancelled { get; internal set; }

    public Json? json { get; internal set; }
    public string? text { get; internal set; }
    public TextureAsset? texture { get; internal set; }
    public Sound? audio { get; internal set; }
    public AssetBundleAsset? assetBundleAsset { get; internal set; }
    public byte[]? file { get; internal set; }

    public required IORequestOptions orgOptions { get; init; }

    /// <summary>Duration of the last attempt in seconds.</summary>
    public double timeLapsed { get; internal set; }

    /// <summary>Error code of a failed attempt; null if it was successful.</summary>
    internal string? error { get; set; }

    /// <summary>True if the server has accepted and executed the request.</summary>
    public bool IsAccepted => success && json?[ReplySection.Status]?.Text == ApiStatus.Success;

    /// <summary>Releases the content, including textures.</summary>
    public void ClearData()
    {
        texture?.Free();
        assetBundleAsset?.Unload();
        (json, text, texture, audio, assetBundleAsset, file) = (null, null, null, null, null, null);
    }

    /// <summary>Stores the received content. Can run on any thread, as long as no other thread uses this response.</summary>
    /// <param name="bundleKey">Key of encrypted bundles; null if they are not encrypted.</param>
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
