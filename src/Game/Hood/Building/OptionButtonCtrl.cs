namespace Game;

/// <summary>Something that can be done with what is chosen in the hood.</summary>
/// <param name="Id">Names it for whoever points at its button.</param>
public sealed record ItemOption(string Id, string Picture, string Word, Action Do)
{
    /// <summary>Null for what costs nothing.</summary>
    public string? Cost { get; init; }

    /// <summary>What it is paid with.</summary>
    public Currency Currency { get; init; }

    /// <summary>He can't pay it now.</summary>
    public bool IsTooDear { get; init; }

    /// <summary>The most useful one: it is in colour.</summary>
    public bool IsMain { get; init; }

    /// <summary>It leads to something that he has not seen yet.</summary>
    public bool IsNew { get; init; }

    /// <summary>How many wait for an answer there.</summary>
    public int Waiting { get; init; }
}

public sealed class OptionButtonCtrl : Component<Box>
{
    [Part] public TileCtrl Body;
    [Part] public Box CostRow;
    [Part] public Image CostPicture;
    [Part] public Label Cost, New;

    public ItemOption? Option { get; private set; }

    public void Show(ItemOption option)
    {
        Option = option;
        (Body.Icon, Body.Text, Body.Count) = (Sprite.Named(option.Picture), option.Word, option.Waiting);
        Body.Node.Style = !option.IsMain ? Styles.HudButton
            : option.Currency == Currency.Diamonds ? Styles.OptionDiamonds : Styles.OptionMain;
        (Cost.Text, CostRow.Active, New.Active) = (option.Cost ?? "", option.Cost is not null, option.IsNew);
        CostPicture.Sprite = option.Currency.Picture();
        Cost.Color = option.IsTooDear ? Styles.Missing : Color.White;
    }

    protected override void OnCreate() => Body.Node.Click += () => Option?.Do();
}
