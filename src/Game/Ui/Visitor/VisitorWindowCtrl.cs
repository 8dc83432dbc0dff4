namespace Game;

/// <summary>
/// A character visits the player with an offer. The character greets the player, and celebrates if the offer is accepted.
/// </summary>
public class VisitorWindowCtrl : ClosableWindowCtrl
{
    const float Breath = 2.4f;

    Action? _then;

    [Part] public ModelView Visitor;

    /// <summary>Background behind the character.</summary>
    [Part] public Box Place;

    [Part] public Label Who;

    /// <param name="look">Name of the character's model.</param>
    /// <param name="name">Text on the name tag.</param>
    /// <param name="clip">First animation of the character.</param>
    /// <param name="seconds">Duration of one cycle of the animation.</param>
    /// <param name="times">Number of cycles before the character stands still.</param>
    public void ShowVisitor(string look, string name, string clip = "wave", float seconds = 1.8f, int times = 1)
    {
        (Visitor.Look, Who.Text) = (look, name);
        Visitor.Model.Play(clip, seconds);
        After(seconds * times, () => Visitor.Model.Play("idle", Breath));
    }

    /// <summary>Lets the character celebrate, and then closes the window.</summary>
    /// <param name="then">Called when the window begins to close, which is immediately if it is already closing.</param>
    public void CelebrateAndClose(Action? then = null)
    {
        const float Joy = 1.6f;
        if (IsWindowCloseCalled())
        {
            then?.Invoke();
            return;
        }
        _then = then;
        Visitor.Model.Play("victory", 0.9f);
        Visitor.Add(new Confetti { Anchor = Anchor.Center }).Play();
        UiSounds.Play("collect_reward");
        After(Joy, Close);
    }

    protected override void OnClosing()
    {
        base.OnClosing();
        _then?.Invoke();
    }
}
