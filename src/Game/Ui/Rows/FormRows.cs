namespace Game;

/// <summary>Something that is on or off, with its name.</summary>
public sealed class SwitchRowCtrl : Component<Box>
{
    [Part] public Label Label;
    [Part] public Switch Switch;

    public string Text { set => Label.Text = value; }

    /// <summary>Its name is as good to hit as the switch.</summary>
    protected override void OnCreate() => Node.Click += () => Switch.On = !Switch.On;
}

/// <summary>A value between two others, with its name and number.</summary>
public sealed class SliderRowCtrl : Component<Box>
{
    [Part] public Label Label, Value;
    [Part] public Slider Slider;

    public string Text { set => Label.Text = value; }

    /// <summary>How the number is written.</summary>
    public Func<float, string> Write = static value => Texts.Number((long)MathF.Round(value));

    protected override void OnCreate()
    {
        Slider.Changed += Show;
        Show(Slider.Value);
    }

    void Show(float value) => Value.Text = Write(value);
}

/// <summary>One of several words, with the name of what it is about.</summary>
public sealed class ChoiceRowCtrl : Component<Box>
{
    [Part] public Label Label;
    [Part] public Choice Choice;

    public string Text { set => Label.Text = value; }
}

/// <summary>A line to write in, and a button to send it. Enter does the same.</summary>
public sealed class InputRowCtrl : Component<Box>
{
    [Part] public Field Field;
    [Part] public Button Send;

    /// <summary>Told what was written, without blanks round it; never nothing.</summary>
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
