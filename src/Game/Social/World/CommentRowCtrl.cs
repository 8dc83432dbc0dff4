using System.Globalization;

namespace Game;

/// <summary>
/// A post on a wall, with the player's own posts on the right. If it contains a player's code or a replay, there is a button for it.
/// </summary>
public sealed class CommentRowCtrl : FeedRowCtrl
{
    const int LetterSize = 22, SmileySize = 50;

    long _code;
    UserBase? _writer;
    SharedReplay? _replay;

    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Time, Message;
    [Part] public Row Line;
    [Part] public Box Bubble;
    [Part] public Button BlockButton, UseCodeButton, WatchButton;

    /// <summary>Returns the player code in a post; below 0 if there is none that the player can use.</summary>
    public static long FindMobCode(FeedItem item) =>
        item.isMine || SharedReplay.In(item.text) is not null || User.instance.mobs.IsMobMember(item.from.userId) ? -1
            : Util.GetMobCodeFromMessage(item.text);

    public override void Show(FeedItem item)
    {
        Profile.SetUser(_writer = item.from);
        Write(item);
    }

    public override float HeightFor(FeedItem item, float width)
    {
        Write(item);
        return Node.HeightFor(width);
    }

    public void OnClickBlockButton()
    {
        if (_writer is not null) UIController.instance?.AskToBlock(_writer);
    }

    public void OnClickUseCodeButton()
    {
        UseCodeButton.Interactable = false;
        MobAddWidgetCtrl.RecruitMobCode(_code.ToString("000000000", CultureInfo.InvariantCulture), _ =>
        {
            if (IsGone) return;
            UseCodeButton.Interactable = true;
            Up<FeedListWidgetCtrl>()?.Render(); // other posts by this author change, too, and this row may already show another post
        });
    }

    public void OnClickWatchButton()
    {
        if (_replay is not null) SceneController.instance?.sceneLoadHelper.LoadUserSceneForReplay(_writer!, _replay.Id);
    }

    void Write(FeedItem item)
    {
        (_code, _replay) = (FindMobCode(item), SharedReplay.In(item.text));
        (Name.Text, Time.Text) = (item.isMine ? "You" : Texts.EscapeMarkup(item.from.info.name), item.Age);
        UnityUIEmoji.SetUITextThatHasEmoji(Message, Texts.EscapeMarkup(Util.FilterLanguage(_replay?.Text ?? item.text)),
            LetterSize, SmileySize);
        (Profile.Node.Active, UseCodeButton.Active, WatchButton.Active) = (!item.isMine, _code >= 0, _replay is not null);
        BlockButton.Active =
            !item.isMine && Up<FeedListWidgetCtrl>() is { IsOwnWall: true } && !User.instance.blocked.IsUserBlocked(item.from.userId);
        Line.Margin = _code >= 0 || _replay is not null ? new(0, 0, UseCodeButton.Width + Line.Gap, 0) : default;
        (Line.Anchor, Bubble.Anchor, Bubble.Style) = item.isMine
            ? (Anchor.Right, Anchor.TopRight, Styles.MyChatBubble)
            : (Anchor.Left, Anchor.TopLeft, Styles.ChatBubble);
    }
}
