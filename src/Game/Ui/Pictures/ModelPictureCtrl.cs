using Catalogue;

namespace Game;

/// <summary>
/// Shows a large picture of a model, such as a building at a certain level, a person or a machine. The picture is
/// rendered when it is first needed. This takes a moment, in which the small picture from the item's card is shown.
/// </summary>
public sealed class ModelPictureCtrl : Component<Image>
{
    /// <summary>
    /// Maximum width in units for which the small picture is sharp enough. Otherwise, a strip of cards would need dozens of large pictures.
    /// </summary>
    const float CardSize = 140;

    string _shown = "", _before = "", _variant = "";
    Routine? _coming;

    /// <summary>Name of the model in the catalogue, such as "pub/3" or "merc-1"; empty for none.</summary>
    public string Model
    {
        get;
        set
        {
            field = value;
            if (Node is { ActiveInTree: true }) Load();
        }
    } = "";

    /// <summary>
    /// If true, the small picture is never shown, and the previous large picture
    /// stays until the next one is ready. For people whose card only shows the head.
    /// </summary>
    public bool WithoutCard { get; set; }

    /// <summary>True while the large picture is being loaded or rendered.</summary>
    public bool IsLoading => _coming is { IsRunning: true };

    /// <summary>Shows an item at the level of this configuration: <c>Show(item.AtLevel(4))</c>.</summary>
    /// <param name="variant">Suffix of the model's name for special features, such as "/deco-shark" for the emblem on a roof.</param>
    public void Show(Items.ItemConf? item, string variant = "")
    {
        _variant = variant;
        Model = item?.info.thumbUrl is { } url ? Assets.GetFileNameFromUrl(url) + variant : "";
    }

    protected override void OnEnable() => Load();

    protected override void OnDisable() => Release();

    void Load()
    {
        if (_shown == Model) return;
        if (WithoutCard && Model != "") Keep();
        else Release();
        _shown = Model;
        if (Model == "") return;
        if (!WithoutCard)
        {
            string card = _variant != "" && Model.EndsWith(_variant, StringComparison.Ordinal) ? Model[..^_variant.Length] : Model;
            string url = $"{__Config.mediaPath}/{card}";
            Card.RequestedUrl = url;
            Card.Load(url, isKept: false, canUnload: true, picture => Node.Sprite = picture);
        }
        if (IsLarge) _coming = Run(LoadLargePicture(Model));
    }

    bool IsLarge => WithoutCard || Node.Width is not <= CardSize;

    IEnumerator<Wait> LoadLargePicture(string model)
    {
        var coming = ModelPictureCache.instance.Acquire(model);
        if (!coming.IsCompleted) yield return Wait.For(coming);
        Sprite? large = null;
        if (coming.GetAwaiter().GetResult() is { } file)
        {
            large = ModelPictureCache.instance.Show(model, file);
            do yield return Wait.Frame; // at least one frame: a picture that was just released still has its old size until then
            while (large.Size == Vector2.Zero);
        }
        else if (!WithoutCard) yield break; // there is no such model, so the small picture stays
        ForgetCard();
        Node.Sprite = large;
        ReleasePrevious();
    }

    /// <summary>Keeps the visible picture until the next one is ready.</summary>
    void Keep()
    {
        bool isSeen = !IsLoading;
        _coming?.Stop();
        if (_shown == "") return;
        if (isSeen) _before = _shown;
        else ModelPictureCache.instance.Release(_shown);
    }

    void ReleasePrevious()
    {
        if (_before != "") ModelPictureCache.instance.Release(_before);
        _before = "";
    }

    void Release()
    {
        if (_shown == "") return;
        _coming?.Stop();
        if (IsLarge) ModelPictureCache.instance.Release(_shown);
        _shown = "";
        ReleasePrevious();
        ForgetCard();
        Node.Sprite = null;
    }

    /// <summary>Releases the small picture. If it is still being loaded, it is ignored later.</summary>
    void ForgetCard()
    {
        Card.RequestedUrl = null;
        Card.Release(canUnload: true);
    }

    PictureLoader Card => field ??= new(this);
}
