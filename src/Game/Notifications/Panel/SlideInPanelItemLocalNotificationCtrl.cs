using Catalogue;

namespace Game;

public sealed class SlideInPanelItemLocalNotificationOptions : SlideInPanelItemOptions
{
    /// <summary>
    /// Contains "title", "message" and "extraData", which has the "iid" of an item or an "icon", and optionally the "color" of the banner.
    /// </summary>
    public required Json notificationData;
}

/// <summary>A notification with the picture of an item or an icon, for example about a finished building or full storage.</summary>
public sealed class SlideInPanelItemLocalNotificationCtrl : SlideInPanelItemCtrl
{
    [Part] public ImageItemCtrl Image;
    [Part] public Image Icon;
    [Part] public Label Level;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SlideInPanelItemLocalNotificationOptions { notificationData: var told }) return;
        Show(told["title"]?.Text, told["message"]?.Text ?? "");
        var item = Items.instance.GetItem(Util.GetInt(told, ["extraData", "iid"]));
        (Level.Text, Level.Active) = ($"Level {item?.masteryLevel + 1}", item is not null);
        string? picture = item?.info.thumbUrlSmall ?? item?.info.thumbUrl;
        Image.SetUrl(picture);
        Icon.Sprite = picture is null && told["extraData"]?["icon"]?.Text is { } icon
            ? R.data.spriteCollection_Icons.GetSprite(icon) : null;
        if (Color.TryParse(told["extraData"]?["color"]?.Text, out var color))
            Plate.Frame = Styles.Toast.Frame! with { Top = color, Bottom = color };
    }
}
