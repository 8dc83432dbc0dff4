using Catalogue;

namespace Game;

/// <summary>
/// A large picture of one thing on its image: a house at any of its levels, a person, a machine. It is taken when it is first
/// needed, which needs a moment; the small picture of its card is seen meanwhile.
/// </summary>
public sealed class ModelPictureCtrl : Component<Image>
{
    /// <summary>Units up to which the small picture is sharp: a strip of cards would take dozens of large ones.</summary>
    const float CardSize = 140;

    string _shown = "", _before = "", _variant = "";
    Routine? _coming;

    /// <summary>As the catalogue calls pictures: "pub/3", "merc-1". Empty for none.</summary>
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
    /// Nothing stands in for it but the large picture before it: a card may show only a head, which is no stand-in for a whole figure.
    /// </summary>
    public bool WithoutCard { get; set; }

    /// <summary>Its large picture is still on the way.</summary>
    public bool IsComing => _coming is { IsRunning: true };

    /// <summary>What can be bought, at its own level: <c>Show(item.AtLevel(4))</c>.</summary>
    /// <param name="variant">What its own look has beyond that, such as "/deco-shark" for the emblem on a roof.</param>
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
            Card.Wanted = url;
            Card.Load(url, isKept: false, canUnload: true, picture => Node.Sprite = picture);
        }
        if (IsLarge) _coming = Run(Bring(Model));
    }

    bool IsLarge => WithoutCard || Node.Width is not <= CardSize;

    IEnumerator<Wait> Bring(string model)
    {
        var coming = PortraitShelf.instance.Take(model);
        if (!coming.IsCompleted) yield return Wait.For(coming);
        Sprite? large = null;
        if (coming.GetAwaiter().GetResult() is { } file)
        {
            large = PortraitShelf.instance.Show(model, file);
            do yield return Wait.Frame; // one in any case: who gave it back a moment ago has its room taken away only now
            while (large.Size == Vector2.Zero);
        }
        else if (!WithoutCard) yield break; // it has no model: the card stays
        ForgetCard();
        Node.Sprite = large;
        GiveBefore();
    }

    /// <summary>What can be seen stays until the next is there.</summary>
    void Keep()
    {
        bool isSeen = !IsComing;
        _coming?.Stop();
        if (_shown == "") return;
        if (isSeen) _before = _shown;
        else PortraitShelf.instance.Give(_shown);
    }

    void GiveBefore()
    {
        if (_before != "") PortraitShelf.instance.Give(_before);
        _before = "";
    }

    void Release()
    {
        if (_shown == "") return;
        _coming?.Stop();
        if (IsLarge) PortraitShelf.instance.Give(_shown);
        _shown = "";
        GiveBefore();
        ForgetCard();
        Node.Sprite = null;
    }

    /// <summary>If it is still on its way, it comes too late.</summary>
    void ForgetCard()
    {
        Card.Wanted = null;
        Card.Release(canUnload: true);
    }

    PictureLoader Card => field ??= new(this);
}
