namespace Game;

/// <summary>
/// What fighters ask of the fight they are in, and what they tell it. Each kind of fight is one, and <see cref="SC_CombatHelper"/> holds
/// the one that is on: so whoever fights need not know whether he is in a raid or in anything else.
/// </summary>
/// <remarks>
/// A new kind writes one class from this: <see cref="IsRaider"/> and <see cref="OpponentsOf"/>, by lists that it keeps itself, and as much
/// of the rest as it needs. <see cref="SC_CombatHelper"/> does what all have in common:
/// <code>
/// combat.Begin(id, new Job(...));                // the same id, the same chances
/// house.aiHelper.SetSearchAndDestroy(true);      // each who defends himself; people in houses: assignmentHelper.PopulateForFight() before
/// var goon = combat.Land(conf, cell, owner);     // then SetSearchAndDestroy(true) when he may begin, and combat.WakeWaiting()
/// combat.OnBeat(() => ...);                      // what the player orders between two beats, if it asks where people are or moves them
/// </code>
/// Once a second it asks <see cref="IsDecided"/>. Then everybody stands still, and <see cref="OnDecided"/> tells the battle. The beats
/// go on until the scene is left, which ends it. What is known of the place before anybody fights, such as its hour and what there is to
/// take, comes with the scene: <see cref="PlaceInfo"/>.
/// </remarks>
public abstract class Battle
{
    /// <summary>Nobody fights.</summary>
    public static Battle None { get; } = new Peace();

    /// <summary>Blows are struck. Before and afterwards nobody shoots, whoever is in front of him.</summary>
    public virtual bool IsActive => true;

    /// <summary>It happened long ago: nobody looks for anybody by himself, and blows alone fell nobody.</summary>
    public virtual bool IsPlayedBack => false;

    /// <summary>One side has won, or has nobody left. Asked once a second.</summary>
    public virtual bool IsDecided => false;

    /// <summary>He has come to attack, and breaks fences. Everybody else defends.</summary>
    public abstract bool IsRaider(SceneItemBaseCtrl fighter);

    /// <summary>He is on the player's side: green, and not red.</summary>
    public virtual bool IsOwn(SceneItemBaseCtrl fighter) => IsRaider(fighter);

    /// <summary>Everybody on the other side; for who heals, on his own.</summary>
    public abstract IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls = false);

    /// <summary>What his side has learned or bought, in percent.</summary>
    public virtual (long Power, long Health) BoostOf(SceneItemBaseCtrl fighter) => default;

    /// <summary>Too near to the houses to run there for safety.</summary>
    public virtual bool IsUnsafe(Vector3 point) => false;

    /// <returns>False when the tap is not meant for the fight.</returns>
    public virtual bool OnTap(CameraControllerEvent tap) => false;

    /// <summary>The player has sent somebody after a target, or to a place.</summary>
    public virtual void OnOrder(SceneItemBaseCtrl fighter, SceneItemBaseCtrl? target, Vector3 place) { }

    /// <param name="way">All its corners, from where he stands.</param>
    public virtual void OnWalk(SceneItemBaseCtrl fighter, Vector3 goal, List<Vector3> way) { }

    /// <summary>He begins to hit somebody.</summary>
    public virtual void OnAim(SceneItemBaseCtrl fighter, SceneItemBaseCtrl target) { }

    /// <param name="damage">Below 0 he was healed.</param>
    /// <param name="pulse">Of a fire that goes on; otherwise 0.</param>
    public virtual void OnHit(SceneItemBaseCtrl fighter, SceneItemBaseCtrl source, float damage, int pulse) { }

    /// <summary>Somebody has stepped on a trap.</summary>
    public virtual void OnTrap(SceneItemBaseCtrl trap, SceneItemBaseCtrl target) { }

    /// <summary>Whoever beats it leaves it standing.</summary>
    public virtual bool Spares(SceneItemBaseCtrl fighter) => false;

    /// <summary>Somebody has fallen, or a house.</summary>
    public virtual void OnFallen(SceneItemBaseCtrl fallen) { }

    /// <summary>It is over, and everybody stands still.</summary>
    public virtual void OnDecided() { }

    /// <summary>Nothing of it stands, and nobody who guarded it.</summary>
    protected static bool HasFallen(SceneItemBaseCtrl target) =>
        (target.isDestroyed || target.attackSkippable) && target.assignmentHelper?.IsAllAssignedUnitsDestroyed() != false;

    sealed class Peace : Battle
    {
        public override bool IsRaider(SceneItemBaseCtrl fighter) => false;
        public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls) => [];
    }
}
