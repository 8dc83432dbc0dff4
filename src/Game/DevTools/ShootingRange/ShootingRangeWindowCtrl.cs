namespace Game;

/// <summary>
/// Minigame in which the player has to hit five pop-up targets. The player either turns
/// the view and shoots at its centre, or keeps the view still and taps the targets.
/// </summary>
public sealed class ShootingRangeWindowCtrl : ClosableWindowCtrl
{
    const int HitsRequired = 5;

    /// <summary>Duration of the countdown in seconds.</summary>
    const int Countdown = 3;

    /// <summary>Minimum time between two shots, and duration of the recoil, in seconds.</summary>
    const float Reload = 0.16f, Recoil = 0.3f;

    [Part] public Box Room, Targets;
    [Part] public Confetti Scraps;
    [Part] public ModelView Gunman;
    [Part] public Image Gun, GunFlash, CursorIcon;
    [Part] public Label HitCount;
    [Part] public Button StartButton, ShootButton, RestartButton, ViewButton;

    ShootingRangeTargets _targets = null!;
    Routine? _game;
    bool _cameraRotation = true;

    /// <summary>
    /// Positions relative to the middle of the room: where the player aims, the
    /// current centre of the view (which follows smoothly), and the last shot.
    /// </summary>
    Vector2 _turned, _seen, _hitPoint;
    Vector2 _pointer;
    float _near = 1, _kick;
    double _firedAt;
    int _hits;

    bool IsPlaying => _game is { IsRunning: true } && CountdownWindowCtrl.instance is null;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        ShowState(StartButton);
    }

    public void OnClickStartButton() => _game ??= Run(Play(hasCountdown: true));

    public void OnClickShootButton() => Shoot(_seen);

    public void OnClickRestartButton()
    {
        _game?.Stop();
        _game = Run(Play(hasCountdown: false));
    }

    /// <summary>Switches between turning the view and tapping the targets.</summary>
    public void Toggle()
    {
        _cameraRotation = !_cameraRotation;
        ViewButton.Text = _cameraRotation ? "TAP TO AIM" : "TURN TO AIM";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _targets = new(Targets);
        Node.Press += ShootAtAim;
        Room.Press += ShootAtAim;
    }

    protected override void OnUpdate()
    {
        const float Wider = 1.24f;
        var screen = Node.Size;
        float height = MathF.Ceiling(MathF.Max(screen.Y, screen.X / ShootingRangeTargets.Aspect) * Wider);
        if (Room.Height != height) (Room.Width, Room.Height) = (height * ShootingRangeTargets.Aspect, height);
        (ShootButton.Active, CursorIcon.Active) = (IsPlaying, IsPlaying && _cameraRotation);
        Look(screen);
        PositionGun(screen);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CountdownWindowCtrl.instance?.Close(); // if the window is closed during the countdown
    }

    /// <summary>
    /// Moves and zooms the view. In turning mode, the view is closer and follows the pointer, limited to the edges of the room.
    /// </summary>
    void Look(Vector2 screen)
    {
        const float Near = 1.6f, Quick = 1.5f, Smooth = 12;
        bool turns = IsPlaying && _cameraRotation;
        Vector2 room = new(Room.Width, Room.Height), pointer = App.Pointer.In(Node);
        if (turns) _turned = Within(_turned + Quick * (pointer - _pointer), Near);
        _pointer = pointer;
        float part = 1 - MathF.Exp(-Smooth * App.Clock.RealDelta);
        _near = float.Lerp(_near, turns ? Near : 1, part);
        _seen = Within(Vector2.Lerp(_seen, turns ? _turned : Vector2.Zero, part), _near);
        (Room.Scale, Room.Offset) = (new(_near), -_near * _seen + new Vector2(0, -22 * _kick));

        Vector2 Within(Vector2 at, float near) => Vector2.Clamp(at, (screen / near - room) / 2, (room - screen / near) / 2);
    }

    /// <summary>Points the gun at the aim, with the recoil of the last shot.</summary>
    void PositionGun(Vector2 screen)
    {
        const float Side = 200, Low = -118;
        Vector2 muzzle = new(-84, 113); // relative to the middle of the gun's picture
        var aim = _cameraRotation ? _turned - _seen : _hitPoint;
        var at = new Vector2(Side + aim.X * 0.42f, Low + aim.Y / screen.Y * 60);
        Gun.Offset = at + new Vector2(24, 96) * _kick;
        Gun.Scale = new(1 + 0.2f * _kick);
        Gun.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.34f * _kick - aim.X / screen.X * 0.24f);
        float higher = (Gun.Height - GunFlash.Height) / 2; // both pictures are aligned at their lower edges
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
        Gunman.Active = false; // from here on, the view is first-person
        (_turned, _hitPoint) = (default, default);
        while (_hits < HitsRequired)
        {
            _targets.PopUp(App.Dice.Between(2f, 3));
            yield return Wait.Seconds(App.Dice.Between(2f, 3));
        }
        _targets.LowerAll();
        UiSounds.Cheer();
        ShowState(RestartButton);
    }

    void ShootAtAim(Pointer pointer)
    {
        if (pointer.Over is not Button) Shoot(_cameraRotation ? _seen : pointer.In(Room));
    }

    /// <param name="at">Position relative to the middle of the room.</param>
    void Shoot(Vector2 at)
    {
        if (!IsPlaying || App.Clock.Time < _firedAt + Reload) return;
        (_firedAt, _hitPoint) = (App.Clock.Time, at);
        SoundController.instance.Play("FIRE_GUN");
        Tween(1, 0, Recoil, kick => _kick = kick, Ease.SineInOut);
        Tween(1, 0, 0.14f, left => (GunFlash.Alpha, GunFlash.Scale) = (left, new(1.5f - 0.5f * left)), Ease.QuadIn);
        at += Room.Size / 2;
        if (!_targets.Hit(at)) return;
        _hits++;
        HitCount.Text = $"{_hits}";
        Tween(1.6f, 1, 0.25f, size => HitCount.Scale = new(size), Ease.BackOut);
        (Scraps.Offset, Scraps.Scale) = (at, new(0.4f));
        Scraps.Play();
    }

    /// <param name="button">Button to show: Start or Restart. Null during the game.</param>
    internal void ShowState(Button? button)
    {
        (StartButton.Active, RestartButton.Active) = (button == StartButton, button == RestartButton);
        HitCount.Active = button != StartButton;
    }
}
