using System.Globalization;
using Catalogue;

namespace Game;

public sealed class FeedPostWidgetOptions : WidgetItemOptions
{
    /// <summary>Id of the feed's owner, and type of the feed.</summary>
    public string feedId = "", feedType = "";

    /// <summary>If true, posts are sent over the socket while it is connected.</summary>
    public bool socketPush;
}

/// <summary>Input field for new posts. If the server refuses a post, its text returns to the field.</summary>
public sealed class FeedPostWidgetCtrl : WidgetItemCtrl
{
    /// <summary>Seconds to wait for a post to come back over the socket. After that, it is sent again as a normal request.</summary>
    const float SocketTimeout = 4;

    FeedPostWidgetOptions _own = new();
    bool _isSending;

    /// <summary>Identifies the post, so that the server can recognise it if it is sent again.</summary>
    string _number = "";
    Routine? _waiting;

    [Part] public Field MessageBox;
    [Part] public Button EmojiButton, BlocksButton, SendButton;
    [Part] public Box Emojis, EmojiGrid;

    /// <summary>Text that has not been sent yet. It is still there when the player returns to this wall.</summary>
    string Draft
    {
        get => UnsentPosts.instance[$"{_own.feedType}:{_own.feedId}"];
        set => UnsentPosts.instance[$"{_own.feedType}:{_own.feedId}"] = value;
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        _own = options as FeedPostWidgetOptions ?? new();
        MessageBox.Text = Draft;
        BlocksButton.Active = _own.feedType == User.instance.blocked.feedType && _own.feedId == User.instance.userId;
    }

    public void OnClickSendButton()
    {
        MessageBox.Focus(); // so that the player can write the next post
        string text = MessageBox.Text.Trim();
        if (_isSending || text == "") return;
        _isSending = true;
        MessageBox.Text = ""; // the player may already be typing the next post when the server answers
        _number = ((long)(User.instance.Now() * 1000)).ToString(CultureInfo.InvariantCulture);
        SendButton.Interactable = false;
        if (!_own.socketPush || !SocketController.instance.IsConnected())
        {
            Post(text);
            return;
        }
        SocketController.instance.PythonEmit("feed/post", Fields(text));
        _waiting = After(SocketTimeout, () => Post(text));
    }

    public void OnClickEmojiButton()
    {
        Emojis.Active = !Emojis.Active;
        MessageBox.Focus();
        if (EmojiGrid.Children.Length > 0) return;
        foreach (string smiley in UnityUIEmoji.Smileys)
        {
            var cell = EmojiGrid.Add(new Image { Sprite = UnityUIEmoji.Pictures[smiley], Height = 44 });
            cell.Click += () =>
            {
                MessageBox.Insert(smiley);
                MessageBox.Focus();
            };
        }
    }

    public void OnClickManageBlocksButton() => UIController.instance?.ShowManageBlocksWindow(_own.feedType, _own.feedId);

    protected override void OnCreate()
    {
        MessageBox.Changed += text => Draft = text;
        MessageBox.Done += _ => OnClickSendButton();
        SocketController.instance.OnFeedUpdate += OnFeedUpdate;
    }

    Dictionary<string, string?> Fields(string text) =>
        new() { ["type"] = _own.feedType, ["touid"] = _own.feedId, ["m"] = text, ["no"] = _number };

    void Post(string text) => IO.Api("feed/post", Fields(text), reply =>
    {
        if (!reply.IsAccepted) Draft = $"{text} {Draft}".Trim();
        if (IsGone) return;
        MessageBox.Text = Draft;
        if (!SocketController.instance.PublishFeedEntry(_own.feedType, _own.feedId, reply.json)) Finish(isDone: false);
        if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
    }, IORequestOptions.Signed);

    void OnFeedUpdate(SocketResponse told)
    {
        if (!_isSending || told.json["ty"]?.Text != _own.feedType || told.json["to"]?.Text != _own.feedId) return;
        if (told.json[ReplySection.Entry]?[EntryField.From]?.Text == User.instance.userId) Finish(isDone: true);
    }

    void Finish(bool isDone)
    {
        _waiting?.Stop();
        SendButton.Interactable = true;
        if (isDone)
        {
            Emojis.Active = false;
            UiSounds.Play("message_pop");
        }
        _isSending = false;
    }
}
