namespace Game;

/// <summary>
/// The clock of a fight. Units choose targets and attack only in beats, which are fixed steps of game time, and walking
/// units are moved to where they are at that time. So the same fight has the same result on slow and fast computers.
/// </summary>
public sealed partial class SC_CombatHelper : SceneHelper
{
    /// <summary>Duration of a beat in seconds.</summary>
    public const double Beat = 0.05;

    readonly List<SI_AIHelper> _fighters = [];
    readonly PriorityQueue<Action, (double At, long Order)> _later = new();
    double _now, _began;
    long _orders;
    bool _isBeating;

    /// <summary>True from <see cref="Begin"/> to <see cref="End"/>, so also before the first shot and after the last one.</summary>
    public bool IsOn { get; private set; }

    /// <summary>True to pause the beats.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Number of beats since the start of the fight.</summary>
    public long Beats { get; private set; }

    /// <summary>Random numbers of the fight. They are separate from all others, so that a replay is identical to the original.</summary>
    public Dice Dice { get; private set; } = new(0);

    /// <summary>
    /// Time of the current events: seconds of the fight, or of the game if there is no fight. Between two beats, this is the
    /// time of the last beat. So the same landings in the same beats lead to the same fight, regardless of the frame rate.
    /// </summary>
    public double Now => IsOn ? _now : SeenNow;

    /// <summary>Like <see cref="Now"/>, but continues between two beats. Used to draw walking units.</summary>
    internal double SeenNow => _isBeating ? _now : parent.App.Clock.Time - _began;

    /// <summary>
    /// True during a fight while no beat is calculated. Nothing is decided then; walking units are only drawn further along their path.
    /// </summary>
    public bool IsBetweenBeats => IsOn && !_isBeating;

    /// <summary>The rules of the current fight.</summary>
    public Battle Battle { get; private set; } = Battle.None;

    /// <param name="fightId">The same id produces the same random numbers.</param>
    public void Begin(string fightId, Battle? battle = null)
    {
        End();
        Battle = battle ?? Battle.None;
        ulong seed = 17;
        foreach (char letter in fightId) seed = seed * 31 + letter;
        (Dice, _now, Beats, IsOn) = (new(seed), 0, 0, true);
        CountFrom(parent.App.Clock.Time);
        ScheduleDecisionCheck();
    }

    public void End()
    {
        (IsOn, IsHeld, IsDecided, Battle) = (false, false, false, Battle.None);
        CountFrom(0);
        foreach (var fighter in _fighters) fighter.Leave();
        _fighters.Clear();
        _later.Clear();
        ClearRetargetQueues();
        _flights.Clear();
        _clouds.Clear();
    }

    /// <summary>
    /// Sets the start of <see cref="Now"/>. Each fight starts at 0, because otherwise rounding errors would make replays differ.
    /// </summary>
    void CountFrom(double start)
    {
        parent.walkHelper.MoveClock(_began - start);
        _began = start;
    }

    /// <summary>Called in each frame. Calculates all beats that are due.</summary>
    public void Step()
    {
        if (IsHeld) _began += parent.App.Clock.Delta;
        while (IsOn && _now + Beat <= parent.App.Clock.Time - _began + 1e-6)
        {
            _now += Beat;
            Beats++;
            _isBeating = true;
            try { TakeBeat(); }
            finally { _isBeating = false; }
        }
    }

    /// <summary>Calls the action after this many seconds, unless the fight ends before.</summary>
    public void After(double seconds, Action action) => _later.Enqueue(action, (Now + seconds, _orders++));

    /// <summary>Delays an order of the player until the next beat, because positions between two beats depend on the frame rate.</summary>
    public void OnBeat(Action order)
    {
        if (IsBetweenBeats) After(0, order);
        else order();
    }

    /// <summary>Adds an item to the fighters. They act in each beat, and only they can be detected by others.</summary>
    internal void Join(SI_AIHelper fighter)
    {
        if (fighter.Place >= 0 && fighter.Place < _fighters.Count && _fighters[fighter.Place] == fighter) return;
        fighter.Place = _fighters.Count;
        _fighters.Add(fighter);
    }

    void TakeBeat()
    {
        const int RangeBeats = 2;
        parent.grid.ProcessRequests();
        parent.walkHelper.Step();
        while (_later.TryPeek(out _, out var due) && due.At <= _now + 1e-6) _later.Dequeue()();
        if (Beats % RangeBeats == 0) UpdateRanges();
        for (int i = 0; i < _fighters.Count; i++) _fighters[i].Act(_now); // fighters can join during the loop
        LandShots();
    }
}
