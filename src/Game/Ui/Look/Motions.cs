namespace Game;

public static class Motions
{
    /// <summary>Default animation of windows: they grow with a slight overshoot, and disappear faster than they appear.</summary>
    public static readonly Motion Window = new()
    {
        ["show"] = new Clip(0.3f,
            new(Channel.Alpha, 0.4f, 1, End: 0.4f), // visible from the first frame
            new(Channel.Scale, 0.78f, 1, Ease.BackOut))
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.16f,
            new(Channel.Alpha, Track.Now, 0),
            new(Channel.Scale, Track.Now, 0.85f, Ease.QuadIn))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
        ["hide_special"] = new Clip(0.16f, new Track(Channel.Alpha, Track.Now, 0)),
        ["show_special"] = new Clip(0.2f, new Track(Channel.Alpha, Track.Now, 1)),
    };

    /// <summary>For the display of a scene mode, which drops in from the top of the screen.</summary>
    public static readonly Motion Display = new()
    {
        ["show"] = new Clip(0.4f,
            new Track(Channel.Y, 110, 0, Ease.CubicOut)).AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.25f, new Track(Channel.Y, Track.Now, 110, Ease.QuadIn))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For editors that take the place of the HUD. They fade, because their buttons are at all edges of the screen.</summary>
    public static readonly Motion Editor = new()
    {
        ["show"] = new Clip(0.25f, new Track(Channel.Alpha, 0, 1))
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.12f, new Track(Channel.Alpha, Track.Now, 0))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For explanations next to something that the player has tapped. They appear and disappear quickly.</summary>
    public static readonly Motion Explain = new()
    {
        ["show"] = new Clip(0.18f, new(Channel.Alpha, 0, 1, End: 0.5f), new(Channel.Scale, 0.7f, 1, Ease.BackOut,
            Part: "Popup")).AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.1f, new Track(Channel.Alpha, Track.Now, 0))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For the name and the options of the selected item, which slide in from the bottom of the screen.</summary>
    public static readonly Motion Options = new()
    {
        ["show"] = new Clip(0.2f, new(Channel.Alpha, 0, 1, End: 0.5f),
            new(Channel.Y, -60, 0, Ease.CubicOut)).AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.14f, new(Channel.Alpha, Track.Now, 0), new(Channel.Y, Track.Now, -90, Ease.QuadIn))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For icons above buildings that should attract attention.</summary>
    public static readonly Motion PopUp = new()
    {
        ["show"] = new Clip(0.35f, new Track(Channel.Scale, 0.2f, 1, Ease.BackOut, Part: "Bubble")),
    };

    /// <summary>For the ring around the pointer during a long tap. It pulses with each item that is placed.</summary>
    public static readonly Motion Finger = new()
    {
        ["show"] = new Clip(0.2f, new(Channel.Scale, 0.4f, 1, Ease.BackOut, Part: "Ring"), new(Channel.Alpha, 0, 1, Part: "Ring")),
        ["focus"] = new Clip(0.15f, new(Channel.Scale, 1.2f, 1, Ease.QuadOut, Part: "Ring"), new(Channel.Alpha, 1, 1, Part: "Ring")),
        ["hide"] = new Clip(0.3f, new(Channel.Scale, Track.Now, 0.8f, Part: "Ring"),
            new(Channel.Alpha, Track.Now, 0, Ease.QuadIn, Part: "Ring")),
    };

    /// <summary>Distance in interface units by which <see cref="RoofFlier"/> rises above its place.</summary>
    public const float RoofFlierRise = 25;

    /// <summary>For the resources that a building has produced. They rise from its roof and fade out.</summary>
    public static readonly Motion RoofFlier = new()
    {
        ["show"] = new Clip(1.5f,
            new(Channel.Scale, 0.5f, 1, Ease.BackOut, End: 0.2f, Part: "Message"),
            new(Channel.Y, -60, RoofFlierRise, Ease.CubicOut, Part: "Message"),
            new(Channel.Alpha, 1, 0, Ease.QuadIn, Start: 0.6f, Part: "Message"))
            .AtEnd<IWindowAnimationEvents>(static flier => flier.OnFinishShowAnimation()),
    };

    /// <summary>For speech bubbles above people. The clip "stay" does not fade out.</summary>
    public static readonly Motion StreetTalk = new()
    {
        ["show"] = new Clip(3, new(Channel.Scale, 0.2f, 1, Ease.BackOut, End: 0.07f, Part: "Bubble"),
            new(Channel.Alpha, 1, 0, Start: 0.92f, Part: "Bubble"))
            .AtEnd<IWindowAnimationEvents>(static talk => talk.OnFinishShowAnimation()),
        ["stay"] = new Clip(0.2f, new Track(Channel.Scale, 0.2f, 1, Ease.BackOut, Part: "Bubble")),
    };

    /// <summary>A ring expands from the position of a click.</summary>
    public static readonly Motion ClickWave = new()
    {
        ["play"] = new Clip(0.4f, new(Channel.Scale, 0.3f, 1.5f), new(Channel.Alpha, 0.9f, 0, Ease.QuadIn)),
    };

    /// <summary>For windows that cover the whole screen. They appear immediately, and grow while they fade out.</summary>
    public static readonly Motion Screen = new()
    {
        ["show"] = new Clip(0.2f).AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.8f, // by the middle of the clip, the doors of a transition are closed
            new(Channel.Alpha, Track.Now, 0, Ease.QuadIn, Start: 0.5f),
            new(Channel.Scale, 1, 1.12f, Ease.QuadIn, Start: 0.5f))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For full-screen windows about a single item. Everything except the player's resources swings into place.</summary>
    public static readonly Motion Stage = new()
    {
        ["show"] = new Clip(0.3f,
            new(Channel.Alpha, 0.3f, 1, End: 0.4f),
            new(Channel.Scale, 1.08f, 1, Ease.CubicOut, Part: "Background"),
            new(Channel.Scale, 0.93f, 1, Ease.BackOut, Part: "Content"))
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.16f,
            new(Channel.Alpha, Track.Now, 0),
            new(Channel.Scale, Track.Now, 0.95f, Ease.QuadIn, Part: "Content"))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),

        // Without fading: another full-screen window above it fades in or out, and the scene behind both is not drawn.
        ["hide_special"] = new Clip(0.3f, new Track(Channel.Alpha, 1, 0, Start: 1)),
        ["show_special"] = new Clip(0.01f, new Track(Channel.Alpha, 1, 1)),
    };

    /// <summary>Seconds until the title of a celebration lands, on the second beat of its jingle.</summary>
    public const float TitleLands = 60 / 114f;

    /// <summary>For a completed building: its picture drops in, followed by the title, the name and the numbers.</summary>
    public static readonly Motion Celebration = new()
    {
        ["show"] = new Clip(1.4f,
            new(Channel.Alpha, 0, 1, End: 0.1f),
            new(Channel.Scale, 0.2f, 1, Ease.BackOut, Start: 0.06f, End: 0.4f, Part: "Picture"),
            new(Channel.Y, 240, 0, Ease.CubicOut, Start: 0.06f, End: 0.32f, Part: "Picture"),
            new(Channel.Scale, 2.2f, 1, Ease.QuadIn, Start: 0.22f, End: TitleLands / 1.4f, Part: "TitleText"),
            new(Channel.Alpha, 0, 1, Start: 0.22f, End: 0.28f, Part: "TitleText"),
            new(Channel.Scale, 0.3f, 1, Ease.BackOut, Start: 0.36f, End: 0.56f, Part: "Plate"),
            new(Channel.Alpha, 0, 1, Start: 0.36f, End: 0.42f, Part: "Plate"),
            new(Channel.X, 420, 0, Ease.BackOut, Start: 0.55f, Part: "Page"))
            .At<IWindowAnimationEvents>(TitleLands, static _ => UiSounds.Play("title_lands"))
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.3f, new Track(Channel.Alpha, Track.Now, 0, Ease.QuadIn))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For transitions: two doors collide in the middle of the screen, and open again later.</summary>
    public static readonly Motion Doors = new()
    {
        ["show"] = new Clip(0.75f,
            new(Channel.X, -DoorWay, 0, Ease.CubicIn, End: 0.5f, Part: "LeftDoor"),
            new(Channel.X, DoorWay, 0, Ease.CubicIn, End: 0.5f, Part: "RightDoor"),
            new(Channel.Y, 0, 9, Ease.Shake, Start: 0.5f, End: 0.8f),
            new(Channel.ScaleX, 0, 5, Start: 0.49f, End: 0.52f, Part: "Seam"), // a flash where the doors meet
            new(Channel.Alpha, 0.9f, 0, Ease.Linear, Start: 0.52f, End: 0.85f, Part: "Seam"),
            new(Channel.Alpha, 0, 1, Start: 0.55f, Part: "Guest"),
            new(Channel.Alpha, 0, 1, Start: 0.55f, Part: "Foot"))
            .At<TransitionWindowCtrl>(0, static window => window.OnWoosh())
            .At<TransitionWindowCtrl>(0.375f, static window => window.OnTransitionSmash())
            // the next scene can be loaded behind the doors
            .At<IWindowAnimationEvents>(0.375f, static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.5f,
            new(Channel.Alpha, Track.Now, 0, End: 0.4f, Part: "Guest"),
            new(Channel.Alpha, Track.Now, 0, End: 0.2f, Part: "Foot"),
            new(Channel.Alpha, Track.Now, 0, End: 0.2f, Part: "Seam"),
            new(Channel.X, Track.Now, -DoorWay, Ease.CubicIn, Part: "LeftDoor"),
            new(Channel.X, Track.Now, DoorWay, Ease.CubicIn, Part: "RightDoor"))
            .At<TransitionWindowCtrl>(0, static window => window.OnWoosh())
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>Only fades the window in and out, because its characters have an animation of their own.</summary>
    public static readonly Motion Guide = new()
    {
        ["show"] = new Clip(0.25f,
            new Track(Channel.Alpha, 0.3f, 1)).AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.25f, new Track(Channel.Alpha, Track.Now, 0, Ease.QuadIn))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>For news, which slide in from the right. Then their picture pops up.</summary>
    public static readonly Motion SlideIn = ShootIn(460);

    /// <summary>Like <see cref="SlideIn"/>, but from the left. For screens with something to read on the right.</summary>
    public static readonly Motion SlideInFromLeft = ShootIn(-460);

    /// <summary>For the menu, which expands from the button in the corner.</summary>
    public static readonly Motion Menu = new()
    {
        ["show"] = new Clip(0.26f,
            new(Channel.Alpha, 0, 1, End: 0.4f, Part: "Sheet"),
            new(Channel.X, 120, 0, Ease.BackOut, Part: "Sheet"),
            new(Channel.Scale, 0.8f, 1, Ease.BackOut, Part: "Sheet"))
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.15f, new(Channel.Alpha, Track.Now, 0, Part: "Sheet"),
            new(Channel.X, Track.Now, 90, Ease.QuadIn, Part: "Sheet"))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };

    /// <summary>Turns the arrow on the handle of a drawer to the direction in which the drawer will move.</summary>
    public static readonly Motion Handle = new()
    {
        ["Selected"] = new Clip(0.2f, new Track(Channel.Turn, 0, 180, Part: "Arrow")),
        ["!Selected"] = new Clip(0.2f, new Track(Channel.Turn, 180, 0, Part: "Arrow")),
    };

    /// <summary>For rewards: they grow on a dark background, stay for a while, and fade out after they have been collected.</summary>
    public static readonly Motion Reward = new()
    {
        ["show"] = new Clip(1.8f,
            new(Channel.Scale, 0.1f, 1, Ease.BackOut, End: 0.22f, Part: "Stage"),
            new(Channel.Alpha, 0, 1, Start: 0.1f, End: 0.22f, Part: "Title"),
            new(Channel.Y, -24, 0, Start: 0.1f, End: 0.25f, Part: "Title"),
            new(Channel.Alpha, 0, 1, Start: 0.2f, End: 0.32f, Part: "Message"),
            new(Channel.Y, -24, 0, Start: 0.2f, End: 0.35f, Part: "Message"))
            .At<IWindowAnimationEvents>(0, static reward => reward.OnPanelPopUp())
            .AtEnd<IWindowAnimationEvents>(static reward => reward.OnFinishShowAnimation()),
        ["hide"] = new Clip(2, new Track(Channel.Alpha, 1, 0, Ease.QuadIn,
            Start: 0.9f)).AtEnd<IWindowAnimationEvents>(static reward => reward.OnFinishHideAnimation()),
    };

    /// <summary>Shakes a prize.</summary>
    public static readonly Motion Prize = new()
    {
        ["Show"] = new Clip(1.1f,
            new(Channel.Turn, 0, 16, Ease.Shake, Start: 0.3f, End: 0.7f, Part: "Prize"),
            new(Channel.Turn, 0, 7, Ease.Shake, Start: 0.7f, Part: "Prize")),
    };

    /// <summary>A star falls onto its place.</summary>
    public static readonly Motion Star = new()
    {
        ["show"] = new Clip(0.5f,
            new(Channel.Alpha, 0, 1, End: 0.3f),
            new(Channel.Scale, 3, 1, Ease.QuadIn, End: 0.5f),
            new(Channel.Turn, 40, 0, Ease.QuadIn, End: 0.5f),
            new(Channel.Y, 0, 6, Ease.Shake, Start: 0.5f)),
    };

    /// <summary>A card grows when it appears. The clip "call" attracts attention to it.</summary>
    public static readonly Motion Card = new()
    {
        ["show"] = new Clip(0.35f, new(Channel.Alpha, 0, 1, End: 0.4f), new(Channel.Scale, 0.8f, 1, Ease.BackOut)),

        // two pulses
        ["call"] = new Clip(1.1f, new(Channel.Scale, 1.08f, 1, Ease.BackOut, End: 0.45f),
            new(Channel.Scale, 1.08f, 1, Ease.BackOut, Start: 0.45f)),
    };

    /// <summary>Distance in units between the centre of the screen and an open door. Sufficient for the widest screen.</summary>
    const float DoorWay = 800;

    static Motion ShootIn(float from) => new()
    {
        ["show"] = new Clip(0.55f,
            new(Channel.X, from, 0, Ease.BackOut, End: 0.65f),
            new(Channel.Scale, 0.3f, 1, Ease.BackOut, Start: 0.4f, Part: "Picture"))
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishShowAnimation()),
        ["hide"] = new Clip(0.25f, new Track(Channel.X, Track.Now, from, Ease.QuadIn))
            .At<IWindowAnimationEvents>(0, static window => window.OnBeginHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnLastFrameHideAnimation())
            .AtEnd<IWindowAnimationEvents>(static window => window.OnFinishHideAnimation()),
    };
}
