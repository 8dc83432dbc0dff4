namespace Game;

/// <summary>A switch with a label.</summary>
public sealed class SwitchRowCtrl : Component<Box>
{
    [Part] public Label Label;
    [Part] public Switch Switch;

    public string Text { set => Label.Text = value; }

    /// <summary>A click on the label toggles the switch as well.</summary>
    protected override void OnCreate() => Node.Click += () => Switch.On = !Switch.On;
}

/// <summary>A slider with a label and its value.</summary>
public sealed class SliderRowCtrl : Component<Box>
{
    [Part] public Label Label, Value;
    [Part] public Slider Slider;

    public string Text { set => Label.Text = value; }

    /// <summary>Converts the value to text.</summary>
    public Func<float, string> Write = static value => Texts.Number((long)MathF.Round(value));

    protected override void OnCreate()
    {
        Slider.Changed += Show;
        Show(Slider.Value);
    }

    void Show(float value) => Value.Text = Write(value);
}

/// <summary>A choice between several options, with a label.</summary>
public sealed class ChoiceRowCtrl : Component<Box>
{
    [Part] public Label Label;
    [Part] public Choice Choice;

    public string Text { set => Label.Text = value; }
}

/// <summary>A text field with a button to send the text. The Enter key sends it as well.</summary>
public sealed class InputRowCtrl : Component<Box>
{
    [Part] public Field Field;
    [Part] public Button Send;

    /// <summary>Raised with the text, without leading and trailing spaces. Not raised if it is empty.</summary>
    public Signal<string> Sent;

    public string Hint { set => Field.Hint = value; }

    protected override void OnCreate()
    {
        Field.Done += _ => SendText();
        Send.Click += SendText;
    }

    void SendText()
    {
        if (Field.Text.Trim() is { Length: > 0 } text) Sent.Raise(text);
    }
}
