namespace Game;

/// <summary>
/// Something that is there for a while only: a tournament, a sale, an offer. It stands without a plate, so it is never taken for a
/// fixed button.
/// </summary>
public sealed class OfferFlagCtrl : Component<Box>
{
    [Part] public Image Picture, Fire;
    [Part] public Label Time;

    public Sprite Icon { set => Picture.Sprite = value; }

    public string Text { set => Time.Text = value; }

    /// <summary>It counts more just now.</summary>
    public bool IsHot { set => Fire.Active = value; }
}
