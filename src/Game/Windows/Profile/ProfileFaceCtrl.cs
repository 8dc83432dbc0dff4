/*
 * Shows one face of a list, marks the one being worn, and passes a click up to the surrounding
 * edit panel.
 */
using Catalogue;

namespace Game;

/// <summary>A face that the player can wear.</summary>
public sealed class ProfileFaceCtrl : DataListItemCtrl
{
    [Part] public ImageItemCtrl Picture;
    [Part] public Box Chosen;

    Items.ItemConf? Face => GetOptions<DataListItemOptions>()?.item as Items.ItemConf;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Picture.SetUrl(Face?.info.thumbUrl);
        // Faces are compared by picture address; an entry without a face is never marked.
        Chosen.Active = Face is { } face && face.info.thumbUrl == User.instance.info.thumbUrl;
    }

    public void OnClickFace()
    {
        if (Face is { } face && !Chosen.Active) Up<EditProfilePanelCtrl>()?.Choose(face);
    }
}
