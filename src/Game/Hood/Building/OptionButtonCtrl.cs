namespace Game;

/// <summary>An action for the selected item in the hood.</summary>
/// <param name="Id">Identifies the button, for example for the tutorial.</param>
public sealed record ItemOption(string Id, string Picture, string Word, Action Do)
{
    /// <summary>The price as text; null if the action is free.</summary>
    public string? Cost { get; init; }

    /// <summary>Currency of the price.</summary>
    public Currency Currency { get; init; }

    /// <summary>True if the player cannot pay the price now.</summary>
    public bool IsTooDear { get; init; }

    /// <summary>True for the most useful action, whose button is highlighted.</summary>
    public bool IsMain { get; init; }

    /// <summary>True if the action leads to something that the player has not seen yet.</summary>
    public bool IsNew { get; init; }

    /// <summary>Number of requests that wait for an answer, shown as a badge.</summary>
    public int Waiting { get; init; }

    /// <summary>True if the action is not possible now, for example until the server has answered.</summary>
    public bool IsDisabled { get; init; }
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
        Body.Node.Interactable = !option.IsDisabled;
    }

    protected override void OnCreate() => Body.Node.Click += () => Option?.Do();
}
