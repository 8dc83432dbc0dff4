namespace Game;

/// <summary>A crate that somebody has sent.</summary>
public sealed class GiftRowCtrl : DataListItemCtrl
{
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Time;
    [Part] public Box Rewards;
    [Part] public Button SendButton;

    public void Show(Gift gift)
    {
        Profile.SetUser(gift.From);
        (Name.Text, Time.Text) = (Texts.Plain(gift.From.info.name), gift.Ago);
        RewardTags.Fill(Rewards, gift.Gains);
    }
}
