namespace Game;

/// <summary>How much the player has of something, and how full his store is.</summary>
public sealed class ResourceCounterCtrl : Component<Box>
{
    [Part] public NumberTweenCtrl Number;
    [Part] public ProgressBarCtrl Filling;
    [Part] public Image Picture;

    /// <summary>He has more than his stores hold.</summary>
    [Part] public Label Overflow;

    /// <summary>Leads to where more can be had.</summary>
    [Part] public Button More;

    public Sprite Icon { set => Picture.Sprite = value; }

    public Style Color { set => Filling.Node.Filling = value; }

    /// <param name="room">What the store holds; 0 for what needs none.</param>
    public void Show(long value, long room = 0, bool animate = true)
    {
        Filling.Node.Least = room > 0 ? 12 : 0;
        Overflow.Active = room > 0 && value > room;
        Show(Number, Filling, value, room, animate);
    }

    /// <summary>What somebody has taken, and beside it all that there was.</summary>
    public void ShowTaken(long value, long available, bool animate)
    {
        Number.postfix = $"<size=15><color=#B7A8F0> / {Util.SerializeNumber(available, "", "###.#")}</color></size>";
        Show(value, available, animate);
    }

    /// <summary>Without the way to more: it counts what somebody has taken.</summary>
    public void ShowAlone()
    {
        More.Active = false;
        Number.Node.Margin = new(26, 0, 12, 0);
    }

    /// <summary>Any number with a bar behind it that shows how much of the room it takes.</summary>
    public static void Show(NumberTweenCtrl number, ProgressBarCtrl filling, long value, long room, bool animate)
    {
        float filled = room > 0 ? (float)value / room : 0;
        number.Node.Color = room > 0 && value >= room ? Hue.Gold : Engine.Color.White; // no more goes in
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
