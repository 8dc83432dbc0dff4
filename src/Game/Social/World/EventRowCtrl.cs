namespace Game;

/// <summary>Something that happened in the world, and where it leads.</summary>
public sealed class EventRowCtrl : DataListItemCtrl
{
    [Part] public Image Picture;
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Message, Time, Stars;
    [Part] public Button Action;

    public void Show(WorldEvent told)
    {
        Picture.Sprite = Sprite.Named(told.Picture);
        Profile.SetUser(told.Who);
        (Message.Text, Time.Text) = ($"<color=#FFD45E><b>{Texts.Plain(told.Who.info.name)}</b></color> {told.Text}", told.Ago);
        (Stars.Text, Stars.Active) = (string.Concat(Enumerable.Repeat("⭐", told.Stars)), told.Stars > 0);
        (Action.Text, Action.Active) = (told.Way ?? "", told.Way is not null);
    }
}
