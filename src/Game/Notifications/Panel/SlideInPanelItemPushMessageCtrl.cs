namespace Game;

public sealed class SlideInPanelItemPushMessageOptions : SlideInPanelItemOptions
{
    /// <summary>Null if the message needs no title.</summary>
    public string? title;
    public string message = "";

    /// <summary>Number of notifications that the player has not read yet.</summary>
    public long notificationCount;

    /// <summary>True if the text was not written by a player.</summary>
    public bool ignoreProfanityFilter;
}

/// <summary>A message about the actions of other players, or from the server.</summary>
public sealed class SlideInPanelItemPushMessageCtrl : SlideInPanelItemCtrl
{
    /// <summary>Maximum number of characters in a text by another player. The rest is cut off.</summary>
    const int Longest = 160;

    /// <summary>Null on the panel for daily tasks, which are no notifications.</summary>
    [Part] public Label? NotificationCount;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SlideInPanelItemPushMessageOptions own) return;
        string message = Util.DecodeEncodedNonAsciiCharacters(own.message)!;
        Show(own.title, own.ignoreProfanityFilter ? message
            : Texts.EscapeMarkup(Util.ShortString(Util.FilterLanguage(message), Longest, "...")!));
        if (NotificationCount is { } count) (count.Text, count.Active) = (Texts.Badge(own.notificationCount), own.notificationCount > 0);
        UiSounds.Play("message_pop");
    }
}
