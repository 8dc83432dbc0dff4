namespace Game;

public sealed class FlierOptions : ClosableWindowOptions
{
    public string message = "";

    /// <summary>True to show the message in the middle of the screen instead of the place that the template gives it.</summary>
    public bool isCentered;

    /// <summary>True to close the message as soon as another one appears, which tells the result.</summary>
    public bool endsWithNext;
}

/// <summary>A short message that floats up and fades out. Earlier messages move up to make room for it.</summary>
public sealed class FlierCtrl : ClosableWindowCtrl
{
    /// <summary>Maximum length of a message that disappears quickly. Longer ones stay longer.</summary>
    const int MaxShortLength = 36;

    /// <summary>Distance between two messages, as a multiple of the font size.</summary>
    const float Step = 2.4f;

    const float Short = 1.3f, Long = 2.8f; // in seconds

    static readonly Motion Quick = Float(Short), Slow = Float(Long);

    [Part] public Label Message;

    Tween? _rising;
    float _lift;

    public override bool LeavesRoomForNews => true;

    /// <summary>Returns the number of seconds for which a message is shown.</summary>
    public static float SecondsFor(string message) => message.Length > MaxShortLength ? Long : Short;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not FlierOptions own) return;
        Message.Text = own.message;
        if (own.isCentered) (Node.Anchor, Node.Margin) = (Anchor.Center, default);
        Node.Get<Animator>()!.Motion = SecondsFor(own.message) > Short ? Slow : Quick;
        foreach (var other in Node.Parent!.All<FlierCtrl>())
        {
            if (other == this) continue;
            if (other.GetOptions<FlierOptions>() is { endsWithNext: true }) other.Close();
            if (other.Node.Anchor == Node.Anchor) other.Rise();
        }
        UiSounds.Play(own.openSound);
    }

    /// <summary>Closes the message, because the show animation lasts long enough to read it.</summary>
    public override void OnFinishShowAnimation() => Close();

    void Rise()
    {
        float from = Node.Offset.Y;
        _lift += Message.FontSize * Step;
        _rising?.Cancel();
        _rising = Tween(from, _lift, 0.2f, height => Node.Offset = new(0, height)).InRealTime();
    }

    static Motion Float(float seconds) => new()
    {
        ["show"] = new Clip(seconds,
            new(Channel.Alpha, 0.3f, 1, End: 0.12f / seconds, Part: "Panel"),
            new(Channel.Scale, 0.6f, 1, Ease.BackOut, End: 0.25f / seconds, Part: "Panel"),
            new(Channel.Y, 0, 26, Ease.Linear, Part: "Panel"))
            .AtEnd<IWindowAnimationEvents>(static flier => flier.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.35f,
            new(Channel.Alpha, Track.Now, 0, Part: "Panel"),
            new(Channel.Y, Track.Now, 60, Ease.QuadIn, Part: "Panel"))
            .AtEnd<IWindowAnimationEvents>(static flier => flier.OnFinishHideAnimation()),
    };
}
