namespace Game;

public sealed class FeedPostWidgetOptions : WidgetItemOptions
{
    /// <summary>Id of the feed's owner, and type of the feed.</summary>
    public string feedId = "", feedType = "";

    /// <summary>If true, posts are sent over the socket while it is connected.</summary>
    public bool socketPush;

    /// <summary>Identifies the feed among all others.</summary>
    internal string Place => $"{feedType}:{feedId}";
}

/// <summary>Input field for new posts. If the server refuses a post, its text returns to the field.</summary>
public sealed class FeedPostWidgetCtrl : WidgetItemCtrl, ITakesBackKey
{
    FeedPostWidgetOptions _own = new();

    [Part] public Field MessageBox;
    [Part] public Button EmojiButton, BlocksButton, SendButton;
    [Part] public Box Emojis, EmojiGrid;

    /// <summary>The back key closes the list of emojis before the window that contains it.</summary>
    public BackKeyPriority BackKeyTurn => Up<BaseWindowManager>()?.BackKeyTurn ?? BackKeyPriority.Never;

    public bool TakesBackKey => Emojis.Active;

    /// <summary>Text that has not been sent yet. It is still there when the player returns to this wall.</summary>
    string Draft
    {
        get => UnsentPosts.instance[_own.Place];
        set => UnsentPosts.instance[_own.Place] = value;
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
        if (text == "") return;
        MessageBox.Text = "";
        Emojis.Active = false;
        OutgoingPosts.instance.Add(_own, text);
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

    public void OnClickAndroidBack() => OnClickEmojiButton();

    public void OnClickManageBlocksButton() => UIController.instance?.ShowManageBlocksWindow(_own.feedType, _own.feedId);

    protected override void OnCreate()
    {
        MessageBox.Changed += text => Draft = text;
        MessageBox.Done += _ => OnClickSendButton();
        OutgoingPosts.instance.OnAccepted += OnAccepted;
        OutgoingPosts.instance.OnReturned += OnReturned;
    }

    void OnAccepted(FeedPostWidgetOptions wall)
    {
        if (wall.Place == _own.Place) UiSounds.Play("message_pop");
    }

    void OnReturned(FeedPostWidgetOptions wall)
    {
        if (wall.Place == _own.Place) MessageBox.Text = Draft;
    }
}
