namespace Game;

public class SlideInPanelItemOptions : BaseComponentOptions
{
    /// <summary>Seconds that it stays.</summary>
    public float hideInterval = 4;

    /// <summary>However many wait behind it.</summary>
    public bool takesItsTime;
}

/// <summary>One piece of news: a picture, what it is about, and what there is to say.</summary>
public class SlideInPanelItemCtrl : BaseComponent
{
    [Part] public Box Plate;
    [Part] public Label Title, Message;

    /// <param name="title">Null when the message says it all.</param>
    protected void Show(string? title, string message)
    {
        (Title.Text, Title.Active) = (title?.ToUpperInvariant() ?? "", title is not null);
        Message.Text = message;
    }
}
