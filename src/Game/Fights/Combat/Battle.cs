namespace Game;

/// <summary>
/// The rules and events of one kind of fight. Each kind is a subclass, and <see cref="SC_CombatHelper"/> holds the current one.
/// So units and buildings fight in the same way in raids, jobs and replays.
/// </summary>
/// <remarks>
/// A new kind of fight needs a subclass with <see cref="IsRaider"/> and <see cref="OpponentsOf"/>, which return the contents of its own
/// lists, and overrides other members as needed. <see cref="SC_CombatHelper"/> does everything that all fights have in common:
/// <code>
/// combat.Begin(id, new Job(...));                // the same id produces the same random numbers
/// house.assignmentHelper?.PopulateForFight();    // for each building with guards
/// house.aiHelper.SetSearchAndDestroy(true);      // for each defender
/// var goon = combat.Land(conf, cell, owner);     // call SetSearchAndDestroy(true) when the unit may attack, then combat.WakeWaiting()
/// combat.OnBeat(() => ...);                      // for orders of the player that read or change the positions of units
/// </code>
/// <see cref="IsDecided"/> is checked once per second. Once it is true, all units are stopped and <see cref="OnDecided"/> is called. The
/// beats continue until the player leaves the scene, which ends the fight. What is known before the fight, such as the time of day and
/// the available loot, comes with the scene: <see cref="PlaceInfo"/>.
/// </remarks>
public abstract class Battle
{
    /// <summary>The battle while there is no fight.</summary>
    public static Battle None { get; } = new Peace();

    /// <summary>True while units and buildings may shoot, so neither before the start of the fight nor after its end.</summary>
    public virtual bool IsActive => true;

    /// <summary>True for a replay: units don't choose targets, and items are destroyed only when the recording says so.</summary>
    public virtual bool IsPlayedBack => false;

    /// <summary>True once one side has won or has no units left. Checked once per second.</summary>
    public virtual bool IsDecided => false;

    /// <summary>Returns true if the fighter belongs to the attackers, who break through fences. All others defend.</summary>
    public abstract bool IsRaider(SceneItemBaseCtrl fighter);

    /// <summary>Returns true if the fighter is on the player's side. It is then marked in green instead of red.</summary>
    public virtual bool IsOwn(SceneItemBaseCtrl fighter) => IsRaider(fighter);

    /// <summary>Returns all possible targets of a fighter: the items of the other side, or of its own side if it is a healer.</summary>
    public abstract IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls = false);

    /// <summary>Returns the boosts of the fighter's side to power and health, in percent.</summary>
    public virtual (long Power, long Health) BoostOf(SceneItemBaseCtrl fighter) => default;

    /// <summary>Returns true if the point is too close to buildings for a unit to retreat there.</summary>
    public virtual bool IsUnsafe(Vector3 point) => false;

    /// <returns>False if the tap has nothing to do with the fight.</returns>
    public virtual bool OnTap(CameraControllerEvent tap) => false;

    /// <summary>Called when the player has ordered a fighter to attack a target or to go to a position.</summary>
    public virtual void OnOrder(SceneItemBaseCtrl fighter, SceneItemBaseCtrl? target, Vector3 place) { }

    /// <summary>Called when a fighter starts to walk.</summary>
    /// <param name="way">All corners of the path, starting at the fighter's position.</param>
    public virtual void OnWalk(SceneItemBaseCtrl fighter, Vector3 goal, List<Vector3> way) { }

    /// <summary>Called when a fighter starts to attack a target.</summary>
    public virtual void OnAim(SceneItemBaseCtrl fighter, SceneItemBaseCtrl target) { }

    /// <summary>Called when a fighter has lost or regained health.</summary>
    /// <param name="damage">Lost health; negative if the fighter was healed.</param>
    /// <param name="pulse">Index of the hit for weapons whose damage continues for a while, such as fire; otherwise 0.</param>
    public virtual void OnHit(SceneItemBaseCtrl fighter, SceneItemBaseCtrl source, float damage, int pulse) { }

    /// <summary>Called when a unit has triggered a trap.</summary>
    public virtual void OnTrap(SceneItemBaseCtrl trap, SceneItemBaseCtrl target) { }

    /// <summary>Returns true if the fighter stays in the scene when it has no health left.</summary>
    public virtual bool StaysUndestroyed(SceneItemBaseCtrl fighter) => false;

    /// <summary>Called when a unit or a building has been destroyed.</summary>
    public virtual void OnFallen(SceneItemBaseCtrl fallen) { }

    /// <summary>Called when the fight is decided and all units have been stopped.</summary>
    public virtual void OnDecided() { }

    /// <summary>Returns true if the target and all of its guards are defeated.</summary>
    protected static bool HasFallen(SceneItemBaseCtrl target) =>
        (target.isDestroyed || target.attackSkippable) && target.assignmentHelper?.IsAllAssignedUnitsDestroyed() != false;

    sealed class Peace : Battle
    {
        public override bool IsRaider(SceneItemBaseCtrl fighter) => false;
        public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls) => [];
    }
}
