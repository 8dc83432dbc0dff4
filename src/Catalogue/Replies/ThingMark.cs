namespace Catalogue;

/// <summary>Additional field names for an item during a fight or in a city, beside <see cref="ThingField"/>.</summary>
public static class ThingMark
{
    /// <summary>Loot in the item. The health is set only if it differs from the item's configuration.</summary>
    public const string Cash = "_cl", Product = "_pl", Health = "_hp";

    /// <summary>Job whose main target this is; job to which the item belongs in another way.</summary>
    public const string TargetOf = "mid", PartOf = "midr";

    /// <summary>"1" if the job succeeds without beating this target; "1" if units don't attack the item on their own.</summary>
    public const string NeedsNoDefeat = "_nntd", IsNotAttacked = "_atskip";

    /// <summary>"1" if the guards wait inside until an attacker comes near.</summary>
    public const string IsAmbush = "_hide_assigned_units_till_tiggered";

    /// <summary>"1" if the guards stay in front of the building.</summary>
    public const string IsDoorGuarded = "_wanderFrontEdge";

    /// <summary>Number of each unit that works on the building.</summary>
    public const string Builders = "_builders";

    /// <summary>"1" for a character who walks around; items between which the character walks.</summary>
    public const string Walks = "_wander", WanderTargets = "_wander_targets";

    /// <summary>Car that waits for the character; items to which the car may drive.</summary>
    public const string Car = "_mission_start_enter_target", EscapeTargets = "_mission_start_enter_target_ride_to_position";

    /// <summary>
    /// Fields of a police car: mastery of the city from which it appears, number of officers, and their level, starting at 0.
    /// </summary>
    public const string IsPolice = "isMissionCopCar", Mastery = "_rqmsml", Officers = "_cop_count", OfficerLevel = "_cop_level";
}
