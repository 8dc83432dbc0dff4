namespace Game;

public class SlideInPanelItemOptions : BaseComponentOptions
{
    /// <summary>Number of seconds for which the panel is shown.</summary>
    public float hideInterval = 4;

    /// <summary>If true, the panel is shown for the full time, even if many others are waiting.</summary>
    public bool keepsFullTime;
}

/// <summary>Content of a panel with news: a title and a message, and a picture in most of the derived classes.</summary>
public class SlideInPanelItemCtrl : BaseComponent
{
    [Part] public Box Plate;
    [Part] public Label Title, Message;

    /// <param name="title">Null if the message needs no title.</param>
    protected void Show(string? title, string message)
    {
        (Title.Text, Title.Active) = (title?.ToUpperInvariant() ?? "", title is not null);
        Message.Text = message;
    }
}
