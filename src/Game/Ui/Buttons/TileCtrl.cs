namespace Game;

/// <summary>A square button with a picture, a word and the number of things that wait behind it.</summary>
public sealed class TileCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Caption, Waiting;

    public Sprite Icon { set => Picture.Sprite = value; }

    public string Text { set => (Caption.Text, Caption.Active) = (value, value != ""); }

    /// <summary>Of the word below its picture.</summary>
    public Style Word { set => Caption.Style = value; }

    public int Count
    {
        set
        {
            Waiting.Active = value > 0;
            Waiting.Text = Texts.Badge(value);
        }
    }

    /// <summary>Its number is no call: nothing of it can be done now.</summary>
    public bool IsQuiet { set => Waiting.Style = value ? Styles.QuietBadge : Styles.Badge; }

    /// <summary>There is something to take: it jumps for attention. Otherwise its number is only a quiet reminder.</summary>
    public bool Calls
    {
        set
        {
            IsQuiet = !value;
            (Node.Get<HopCtrl>() ?? Node.Attach<HopCtrl>()).Enabled = value;
        }
    }

    protected override void OnCreate() => (Caption.Active, Waiting.Active) = (Caption.Text != "", Waiting.Text != "");
}
