namespace Game;

/// <summary>What somebody said; the player's own words stand on the right.</summary>
public sealed class CommentRowCtrl : DataListItemCtrl
{
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Time, Message;
    [Part] public Box Line, Bubble;

    public void Show(ChatLine line)
    {
        bool isMine = line.From == User.instance;
        Profile.SetUser(line.From);
        (Name.Text, Time.Text, Message.Text) = (isMine ? "You" : Texts.Plain(line.From.info.name), line.Ago, Texts.Plain(line.Text));
        (Profile.Node.Active, Line.Anchor) = (!isMine, isMine ? Anchor.Right : Anchor.Left);
        Bubble.Style = isMine ? Styles.MyChatBubble : Styles.ChatBubble;
    }
}
