/*
 * Row for a developer post; Show and HeightFor both fill the labels through Write, so a height is
 * measured with the text that will be displayed.
 */
namespace Game;

/// <summary>A post by the developers. The first line of the text is its heading.</summary>
public sealed class CommentDevsRowCtrl : FeedRowCtrl
{
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Heading, Time, Message;

    public override void Show(FeedItem item)
    {
        Profile.SetUser(item.from);
        Write(item);
    }

    public override float HeightFor(FeedItem item, float width)
    {
        Write(item);
        return Node.HeightFor(width);
    }

    void Write(FeedItem item)
    {
        // At most two parts: "A\nB\nC" gives heading "A" and message "B\nC". Without a line break,
        // the author's name becomes the heading.
        string[] parts = Texts.EscapeMarkup(item.text).Split('\n', 2);
        (Heading.Text, Message.Text) = parts is [var heading, var rest] ? (heading, rest)
            : (Texts.EscapeMarkup(item.from.info.name), parts[0]);
        Time.Text = item.Ago;
    }
}
