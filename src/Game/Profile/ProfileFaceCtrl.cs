using Catalogue;

namespace Game;

/// <summary>A portrait that the player can choose: that of a character, or that of the player's own talent.</summary>
public sealed class ProfileFaceCtrl : DataListItemCtrl
{
    [Part] public ImageItemCtrl Picture;
    [Part] public Image Talent;
    [Part] public Box Chosen;

    Items.ItemConf? Face => GetOptions<DataListItemOptions>()?.item as Items.ItemConf;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        var info = User.instance.info;
        Picture.SetUrl(Face?.info.thumbUrl);
        Talent.Sprite = Face is null ? info.raceSprite : null;
        Chosen.Active = Face?.info.thumbUrl == info.thumbUrl;
    }

    public void OnClickFace()
    {
        if (!Chosen.Active) Up<EditProfilePanelCtrl>()?.Choose(Face);
    }
}
