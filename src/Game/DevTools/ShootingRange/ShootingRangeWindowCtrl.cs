namespace Game;

/// <summary>Under the pier, where the crew learns to aim: targets pop up, the player turns and fires, and five have to fall.</summary>
public sealed class ShootingRangeWindowCtrl : ClosableWindowCtrl
{
    const int HitsRequired = 5;

    /// <summary>Seconds in which he raises his gun.</summary>
    const int Countdown = 3;

    /// <summary>Seconds until the next shot, and in which the gun comes back from it.</summary>
    const float Reload = 0.16f, Recoil = 0.3f;

    [Part] public Box Room, Targets;
    [Part] public Confetti Scraps;
    [Part] public Image Gun, GunFlash, CursorIcon;
    [Part] public Label HitCount;
    [Part] public Button StartButton, RestartButton;

    ShootingRangeTargets _targets = null!;
    Routine? _game;
    Vector2 _aim;
    float _kick;
    double _firedAt;
    int _hits;

    bool IsPlaying => _game is { IsRunning: true } && CountdownWindowCtrl.instance is null;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        ShowState(StartButton);
    }

    public void OnClickStartButton() => _game ??= Run(Play(hasCountdown: true));

    public void OnClickRestartButton()
    {
        _game?.Stop();
        _game = Run(Play(hasCountdown: false));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _targets = new(Targets);
        Node.Press += _ => Shoot();
        Room.Press += _ => Shoot();
    }

    protected override void OnUpdate()
    {
        // the room is larger than the screen: who looks to its side sees nearly all that is there
        const float Wider = 1.24f, Smooth = 12, Seen = 0.9f;
        var screen = Node.Size;
        float height = MathF.Ceiling(MathF.Max(screen.Y, screen.X / ShootingRangeTargets.Aspect) * Wider);
        if (Room.Height != height) (Room.Width, Room.Height) = (height * ShootingRangeTargets.Aspect, height);
        var pointer = App.Pointer.In(Node);
        _aim = Vector2.Lerp(_aim, Vector2.Clamp(pointer, -screen / 2, screen / 2), 1 - MathF.Exp(-Smooth * App.Clock.RealDelta));
        CursorIcon.Offset = pointer;
        Room.Offset = -_aim * Seen * (new Vector2(Room.Width, Room.Height) / screen - Vector2.One) + new Vector2(0, -22 * _kick);
        PutGun(screen);
    }

    /// <summary>It points at where the player looks, and jumps when it fires.</summary>
    void PutGun(Vector2 screen)
    {
        const float Side = 200, Low = -118;
        Vector2 muzzle = new(-84, 113); // from its middle
        var at = new Vector2(Side + _aim.X * 0.42f, Low + _aim.Y / screen.Y * 60);
        Gun.Offset = at + new Vector2(24, 96) * _kick;
        Gun.Scale = new(1 + 0.2f * _kick);
        Gun.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.34f * _kick - _aim.X / screen.X * 0.24f);
        float higher = (Gun.Height - GunFlash.Height) / 2; // both stand on the lower rim
        GunFlash.Offset = Gun.Offset + Vector2.Transform(muzzle, Gun.Rotation) * Gun.Scale.X + new Vector2(0, higher);
    }

    IEnumerator<Wait> Play(bool hasCountdown)
    {
        ShowState(null);
        _hits = 0;
        HitCount.Text = "0";
        _targets.Clear();
        if (hasCountdown)
        {
            UIController.instance?.ShowCountdownWindow(Countdown);
            yield return Wait.Seconds(Countdown);
        }
        while (_hits < HitsRequired)
        {
            int before = _hits;
            float stays = App.Dice.Between(2f, 3);
            _targets.PopUp(stays);
            // Who is quick need not wait for the next one.
            for (double until = App.Clock.Time + stays; App.Clock.Time < until && _hits == before;) yield return Wait.Frame;
            yield return Wait.Seconds(0.35f);
        }
        _targets.Clear();
        UiSounds.Play("crowd_cheer");
        ShowState(RestartButton);
    }

    void Shoot()
    {
        if (!IsPlaying || App.Clock.Time < _firedAt + Reload) return;
        _firedAt = App.Clock.Time;
        SoundController.instance.Play("FIRE_GUN");
        Tween(1, 0, Recoil, kick => _kick = kick, Ease.SineInOut);
        Tween(1, 0, 0.14f, left => (GunFlash.Alpha, GunFlash.Scale) = (left, new(1.5f - 0.5f * left)), Ease.QuadIn);
        var at = App.Pointer.In(Room) + Room.Size / 2;
        if (!_targets.Hit(at)) return;
        _hits++;
        HitCount.Text = $"{_hits}";
        Tween(1.6f, 1, 0.25f, size => HitCount.Scale = new(size), Ease.BackOut);
        (Scraps.Offset, Scraps.Scale) = (at, new(0.4f));
        Scraps.Play();
    }

    /// <param name="button">Which waits for the player; null while he plays.</param>
    internal void ShowState(Button? button)
    {
        (StartButton.Active, RestartButton.Active) = (button == StartButton, button == RestartButton);
        (CursorIcon.Active, HitCount.Active) = (button is null, button != StartButton);
    }
}
