using Catalogue;

namespace Game;

/// <summary>
/// A large picture of one thing on its image: a house at any of its levels, a person, a machine. The small picture of its card
/// is seen until the large one is there.
/// </summary>
public sealed class ModelPictureCtrl : Component<Image>
{
    /// <summary>As the catalogue calls pictures: "pub/3", "merc-1". Empty for none.</summary>
    public string Model
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Node is { ActiveInTree: true }) Load();
        }
    } = "";

    /// <summary>What can be bought, at its own level: <c>Show(item.AtLevel(4))</c>.</summary>
    public void Show(Items.ItemConf? item) => Model = item?.info.thumbUrl is { } url ? Assets.GetFileNameFromUrl(url) : "";

    protected override void OnEnable() => Load();

    protected override void OnDestroy() => Card.Release(canUnload: true);

    void Load()
    {
        string url = Model == "" ? "" : $"{__Config.mediaPath}/{Model}";
        if (url == (Card.Wanted ?? "")) return;
        Node.Sprite = null;
        Card.Release(canUnload: true);
        Card.Wanted = url;
        if (url != "") Card.Load(url, isKept: true, canUnload: true, picture => Node.Sprite = picture);
    }

    PictureLoader Card => field ??= new(this);
}
