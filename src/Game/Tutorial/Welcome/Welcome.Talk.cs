namespace Game;

/// <summary>
/// First half of the scene: Babe, the thugs and Biggie B. Each page of dialogue has its own animation, which stops with the page.
/// </summary>
public sealed partial class Welcome
{
    /// <summary>Lane of Biggie B's car (z coordinate). It is on the wrong side of the road, where parked cars don't hide it.</summary>
    const float WrongSide = 4.42f;

    const string Offended = "Babe is offended";

    static readonly Vector2 Passing = new(3.2f, WrongSide);

    IEnumerator<Wait> Talk()
    {
        _camera.Move(new(2.5f, 8.6f), 2.6f, 2.3f);
        _babe.FacePlayer();
        _babe.Act("greet", 0.85f);
        DialoguePage.Exclaim("BUBBLE_HEY", _babe.Node, "gf_hey");
        yield return Wait.Seconds(0.45f);
        yield return Page("WELCOME_1", "gf_hey", WelcomeBack());

        var limousine = AddCar("limousine", new(-5.3f, -5), Vector2.UnitY, 1.45f);
        yield return Page("WELCOME_2", "gf_uh", SeeHimCome(limousine));
        yield return Page("WELCOME_3", "none", BeLaughedAt(limousine));

        After(0, _babe.Stand, Offended);
        limousine.Node.Look = App.Scene.Ask("limousine");
        SoundController.instance.PlaySceneSound("LIMOUSINE_HORN", limousine.Node);
        _ = limousine.Drive(8, 0, new(5.2f, WrongSide), new(5.6f, 2.5f), new(23, 2.5f));
    }

    /// <summary>Shows a page of dialogue with an animation. The animation stops when the page is closed.</summary>
    Wait Page(string line, string sound, IEnumerator<Wait> acting)
    {
        return Run(Both());

        IEnumerator<Wait> Both()
        {
            if (!DialoguePage.IsTurn) yield return DialoguePage.Turn;
            var play = Run(acting);
            yield return Run(DialoguePage.Of(line).Say(sound));
            play.Stop();
        }
    }

    IEnumerator<Wait> WelcomeBack()
    {
        yield return Wait.Seconds(1.2f);
        _babe.Act("talk", 1.9f);
        yield return Wait.Seconds(0.5f);
        _thugs[0].Act("greet", 1);
        yield return Wait.Seconds(1.6f);
        _thugs[0].Stand();
        _thugs[1].Face(_thugs[0].At); // reacts to the first thug's greeting
        yield return Wait.Seconds(1.2f);
        _thugs[1].FacePlayer();
    }

    IEnumerator<Wait> SeeHimCome(StageCar limousine)
    {
        _babe.Act("talk", 1.6f);
        _camera.Move(new(2.9f, 7.6f), 3.9f, 2);
        yield return Wait.Seconds(0.5f);
        SoundController.instance.PlaySceneSound("LIMOUSINE_HORN", limousine.Node);
        foreach (var thug in _thugs) thug.Watch(new(-4, WrongSide));
        yield return limousine.Drive(6.2f, 4, new(-5.3f, WrongSide), Passing);
        _babe.Watch(Passing);
        foreach (var thug in _thugs) thug.Watch(Passing);
    }

    IEnumerator<Wait> BeLaughedAt(StageCar limousine)
    {
        limousine.Hurry = 3;
        _babe.Stand();
        _camera.Move(new(3.2f, 6.9f), 2.9f, 2.4f);
        while (Vector2.Distance(limousine.At, Passing) > 0.05f) yield return Wait.Frame;
        _babe.Watch(Passing);
        limousine.Hurry = 1;
        limousine.Node.Look = App.Scene.Ask("limousine/biggie");
        foreach (var thug in _thugs) thug.Watch(Passing);
        After(1.2f, () => _babe.Act("boast", 1.3f), Offended);
        while (true)
        {
            limousine.Node.Phase += App.Clock.Delta / 1.5f;
            // the car bounces while the driver laughs
            limousine.Node.Sway = new(0, 0.012f * MathF.Abs(MathF.Sin(limousine.Node.Phase * 2 * MathF.Tau)));
            yield return Wait.Frame;
        }
    }
}
