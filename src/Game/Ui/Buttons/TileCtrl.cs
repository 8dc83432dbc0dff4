namespace Game;

/// <summary>A square button with a picture, a caption and a badge for the number of pending items.</summary>
public sealed class TileCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Caption, Waiting;

    public Sprite Icon { set => Picture.Sprite = value; }

    public string Text { set => (Caption.Text, Caption.Active) = (value, value != ""); }

    /// <summary>Style of the caption.</summary>
    public Style Word { set => Caption.Style = value; }

    public int Count
    {
        set
        {
            Waiting.Active = value > 0;
            Waiting.Text = Texts.Badge(value);
        }
    }

    /// <summary>Uses a less conspicuous badge, because none of the pending items can be handled now.</summary>
    public bool IsQuiet { set => Waiting.Style = value ? Styles.QuietBadge : Styles.Badge; }

    /// <summary>
    /// If true, the tile jumps to attract attention, because there is something to collect. Otherwise, its badge is less conspicuous.
    /// </summary>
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
