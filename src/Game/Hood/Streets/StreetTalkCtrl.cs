namespace Game;

/// <summary>A speech bubble that follows the speaker.</summary>
public sealed class StreetTalkCtrl : Component<Box>, IWindowAnimationEvents
{
    const float OverHead = 0.25f;

    Thing? _speaker;

    [Part] public Box Bubble;
    [Part] public Label Words;

    /// <summary>The speaker's health bar, which stays visible below the bubble. Null for none.</summary>
    public SIS_EnergyBarCtrl? Health { get => field.OrNull(); set; }

    /// <param name="stays">True if the bubble stays as long as the speaker.</param>
    public void Say(Thing? speaker, string words, bool stays = false)
    {
        (_speaker, Words.Text) = (speaker, words);
        Follow();
        Node.Get<Animator>()!.Trigger(stays ? "stay" : "show");
    }

    public void OnFinishShowAnimation() => Node.Destroy();

    protected override void OnLateUpdate()
    {
        if (_speaker is { ActiveInTree: false }) Node.Destroy(); // the speaker is inside, or the scene has changed
        else Follow();
    }

    void Follow()
    {
        if (_speaker.OrNull() is not { Look: { } look } thing) return;
        var seen = CameraController.instance!.ToSteadyScreen(thing.WorldPosition + new Vector3(0, look.Height + thing.Lift + OverHead, 0));
        var place = App.Screen.ToUnits(new(seen.X, seen.Y));
        if (Health is { } bar) place.Y = MathF.Max(place.Y, bar.Top + Node.Size.Y / 2);
        float half = App.Screen.Size.X / 2, room = MathF.Max(0, half - Node.Size.X / 2);
        Node.Offset = place with { X = Math.Clamp(place.X, -room, room) }; // keeps the bubble on the screen
        // before the first layout, the bubble has no size, so that buttons would not seem to cover it
        Node.Visible = Node.Size.Y > 0 && MathF.Abs(place.X) < half && !SC_UIHelper.IsBehindDisplay(Node);
    }
}
