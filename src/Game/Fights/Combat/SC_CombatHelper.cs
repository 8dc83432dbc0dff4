namespace Game;

/// <summary>
/// The beat of a fight. Whoever fights decides and strikes at even steps of game time, and those who walk are where they would be by
/// then: so the same fight ends alike on a slow computer and on a fast one.
/// </summary>
public sealed partial class SC_CombatHelper : SceneHelper
{
    /// <summary>Seconds of a beat.</summary>
    public const double Beat = 0.05;

    readonly List<SI_AIHelper> _fighters = [];
    readonly PriorityQueue<Action, (double At, long Order)> _later = new();
    double _now, _began;
    long _orders;
    bool _isBeating;

    /// <summary>Somebody fights, or is about to.</summary>
    public bool IsOn { get; private set; }

    /// <summary>No beat comes until this is taken back.</summary>
    public bool IsHeld { get; set; }

    /// <summary>How many there have been in this fight.</summary>
    public long Beats { get; private set; }

    /// <summary>Chance in a fight has a stream of its own, so that a recorded one looks alike.</summary>
    public Dice Dice { get; private set; } = new(0);

    /// <summary>
    /// When what happens now happens: seconds of the fight, or of the game while nobody fights. Whoever is dropped between two beats has
    /// been there since the last one: so the same drops on the same beats are the same fight, whatever frames lie between them.
    /// </summary>
    public double Now => IsOn ? _now : SeenNow;

    /// <summary>For whoever is on his way: he is seen between two beats, too.</summary>
    internal double SeenNow => _isBeating ? _now : parent.App.Clock.Time - _began;

    /// <summary>Nothing is decided between two beats; whoever walks is only seen further on.</summary>
    public bool IsBetweenBeats => IsOn && !_isBeating;

    /// <summary>What those who fight now are in.</summary>
    public Battle Battle { get; private set; } = Battle.None;

    /// <param name="fightId">The same chances again for the same fight.</param>
    public void Begin(string fightId, Battle? battle = null)
    {
        End();
        Battle = battle ?? Battle.None;
        ulong seed = 17;
        foreach (char letter in fightId) seed = seed * 31 + letter;
        (Dice, _now, Beats, IsOn) = (new(seed), 0, 0, true);
        CountFrom(parent.App.Clock.Time);
        LookWhoStands();
    }

    public void End()
    {
        (IsOn, IsHeld, IsDecided, Battle) = (false, false, false, Battle.None);
        CountFrom(0);
        foreach (var fighter in _fighters) fighter.Leave();
        _fighters.Clear();
        _later.Clear();
        ForgetWaiting();
        _flights.Clear();
        _clouds.Clear();
    }

    /// <summary>Each fight counts from its own beginning, or the same one would be rounded in another way each time.</summary>
    void CountFrom(double start)
    {
        parent.walkHelper.MoveClock(_began - start);
        _began = start;
    }

    /// <summary>One frame: as many beats as are due.</summary>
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

    /// <summary>So many seconds later in this fight, if it still goes on.</summary>
    public void After(double seconds, Action action) => _later.Enqueue(action, (Now + seconds, _orders++));

    /// <summary>Orders wait for the next beat, when everybody is where he really is: in between it depends on the frames.</summary>
    public void OnBeat(Action order)
    {
        if (IsBetweenBeats) After(0, order);
        else order();
    }

    /// <summary>From now on others can notice it, and it is asked what it does at each beat.</summary>
    internal void Join(SI_AIHelper fighter)
    {
        if (fighter.Place >= 0 && fighter.Place < _fighters.Count && _fighters[fighter.Place] == fighter) return;
        fighter.Place = _fighters.Count;
        _fighters.Add(fighter);
    }

    void TakeBeat()
    {
        const int RangeBeats = 2;
        parent.grid.Answer();
        parent.walkHelper.Step();
        while (_later.TryPeek(out _, out var due) && due.At <= _now + 1e-6) _later.Dequeue()();
        if (Beats % RangeBeats == 0) LookRound();
        for (int i = 0; i < _fighters.Count; i++) _fighters[i].Act(_now); // more may join meanwhile
        LandShots();
    }
}
