namespace Game;

/// <summary>
/// Button for something temporary, such as a tournament, a sale or an offer.
/// It has no frame, so that it looks different from the permanent buttons.
/// </summary>
public sealed class OfferFlagCtrl : Component<Box>
{
    HopCtrl _hop = null!;

    [Part] public Image Picture, Fire;
    [Part] public Label Time;

    public Sprite Icon { set => Picture.Sprite = value; }

    public string Text { set => Time.Text = value; }

    /// <summary>Shows flames behind the icon, for example while points count twice in a tournament.</summary>
    public bool IsHot { set => Fire.Active = value; }

    /// <summary>If true, the icon jumps to attract attention, because the event is running.</summary>
    public bool IsRunning { set => _hop.Enabled = value; }

    /// <summary>Colours of the plate behind the text.</summary>
    public (Color Top, Color Bottom) Plate
    {
        set => Time.Frame = Styles.OfferTime.Frame! with { Top = value.Top, Bottom = value.Bottom };
    }

    protected override void OnCreate() => (_hop = Picture.Attach<HopCtrl>()).Enabled = false;
}
