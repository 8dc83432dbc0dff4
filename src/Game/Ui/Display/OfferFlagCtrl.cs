namespace Game;

/// <summary>
/// Something that is there for a while only: a tournament, a sale, an offer. It stands without a plate, so it is never taken for a
/// fixed button.
/// </summary>
public sealed class OfferFlagCtrl : Component<Box>
{
    HopCtrl _hop = null!;

    [Part] public Image Picture, Fire;
    [Part] public Label Time;

    public Sprite Icon { set => Picture.Sprite = value; }

    public string Text { set => Time.Text = value; }

    /// <summary>It counts more just now.</summary>
    public bool IsHot { set => Fire.Active = value; }

    /// <summary>It goes on while one looks, and wants to be tapped.</summary>
    public bool IsOn { set => _hop.Enabled = value; }

    /// <summary>Of the plate behind its words.</summary>
    public (Color Top, Color Bottom) Plate
    {
        set => Time.Frame = Styles.OfferTime.Frame! with { Top = value.Top, Bottom = value.Bottom };
    }

    protected override void OnCreate() => (_hop = Picture.Attach<HopCtrl>()).Enabled = false;
}
