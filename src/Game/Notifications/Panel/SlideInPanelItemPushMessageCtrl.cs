namespace Game;

public sealed class SlideInPanelItemPushMessageOptions : SlideInPanelItemOptions
{
    /// <summary>Null when the message says it all.</summary>
    public string? title;
    public string message = "";

    /// <summary>News that the player has not read yet.</summary>
    public long notificationCount;

    /// <summary>Nobody has written it.</summary>
    public bool ignoreProfanityFilter;
}

/// <summary>What others did, and what the server has to say.</summary>
public sealed class SlideInPanelItemPushMessageCtrl : SlideInPanelItemCtrl
{
    /// <summary>Letters of others that can be read in passing.</summary>
    const int Longest = 160;

    [Part] public Label NotificationCount;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SlideInPanelItemPushMessageOptions own) return;
        string message = Util.DecodeEncodedNonAsciiCharacters(own.message)!;
        Show(own.title, own.ignoreProfanityFilter ? message : Texts.Plain(Util.ShortString(Util.FilterLanguage(message), Longest, "...")!));
        (NotificationCount.Text, NotificationCount.Active) = (Texts.Badge(own.notificationCount), own.notificationCount > 0);
        UiSounds.Play("message_pop");
    }
}
