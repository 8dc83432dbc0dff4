namespace Game;

/// <summary>Somebody has come with an offer. He stands there himself, greets, and is glad when it is taken.</summary>
public class VisitorWindowCtrl : ClosableWindowCtrl
{
    const float Breath = 2.4f;

    [Part] public ModelView Visitor;

    /// <summary>Behind him.</summary>
    [Part] public Box Place;

    [Part] public Label Who;

    /// <param name="look">Of his body.</param>
    /// <param name="name">On the tag at his feet.</param>
    /// <param name="clip">What he does first.</param>
    /// <param name="seconds">Of each time.</param>
    public void Welcome(string look, string name, string clip = "wave", float seconds = 1.8f, int times = 1)
    {
        (Visitor.Look, Who.Text) = (look, name);
        Visitor.Model.Play(clip, seconds);
        After(seconds * times, () => Visitor.Model.Play("idle", Breath));
    }

    /// <summary>He is pleased, and so is everybody; then he goes.</summary>
    /// <param name="then">When he has gone.</param>
    public void Agree(Action? then = null)
    {
        const float Joy = 1.6f;
        Visitor.Model.Play("victory", 0.9f);
        Visitor.Add(new Confetti { Anchor = Anchor.Center }).Play();
        UiSounds.Play("collect_reward");
        OnClose += _ => then?.Invoke();
        After(Joy, Close);
    }
}
