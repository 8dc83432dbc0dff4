namespace Game;

/// <summary>Shows the amount of a resource, and how full the player's storage is.</summary>
public sealed class ResourceCounterCtrl : Component<Box>
{
    [Part] public NumberTweenCtrl Number;
    [Part] public ProgressBarCtrl Filling;
    [Part] public Image Picture;

    /// <summary>Visible if the player has more than the storage can hold.</summary>
    [Part] public Label Overflow;

    /// <summary>Button to get more of the resource.</summary>
    [Part] public Button More;

    public Sprite Icon { set => Picture.Sprite = value; }

    public Style Color { set => Filling.Node.Filling = value; }

    /// <summary>False for stamina, which rewards often raise above its maximum. Nothing is lost then.</summary>
    public bool WarnsOfOverflow { get; set; } = true;

    /// <param name="room">Capacity of the storage; 0 for resources without a limit.</param>
    public void Show(long value, long room = 0, bool animate = true)
    {
        Filling.Node.Least = room > 0 ? 12 : 0;
        Overflow.Active = WarnsOfOverflow && room > 0 && value > room;
        Show(Number, Filling, value, room, animate);
    }

    /// <summary>Shows how much loot has been taken, next to the total amount that was available.</summary>
    public void ShowLoot(long value, long available, bool animate)
    {
        Number.postfix = $"<size=15><color=#B7A8F0> / {Util.SerializeNumber(available, "", "###.#")}</color></size>";
        Show(value, available, animate);
    }

    /// <summary>Hides the button to get more.</summary>
    public void HideMoreButton()
    {
        More.Active = false;
        Number.Node.Margin = new(26, 0, 12, 0);
    }

    /// <summary>Shows a number, and on the bar behind it how full the storage is.</summary>
    public static void Show(NumberTweenCtrl number, ProgressBarCtrl filling, long value, long room, bool animate)
    {
        float filled = room > 0 ? (float)value / room : 0;
        number.Node.Color = room > 0 && value >= room ? Hue.Gold : Engine.Color.White; // the storage is full
        if (animate)
        {
            number.AnimateValue(value);
            filling.AnimateProgress(filled, 1);
        }
        else
        {
            number.SetAtOnce(value);
            filling.progress = filled;
        }
    }
}
