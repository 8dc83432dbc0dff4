namespace Catalogue;

/// <summary>Of a thing, beside its <see cref="ThingField"/>: what it is in a fight, or in a city.</summary>
public static class ThingMark
{
    /// <summary>What a raider finds in it, and how much it stands where that does not follow from its item.</summary>
    public const string Cash = "_cl", Product = "_pl", Health = "_hp";

    /// <summary>The job whose target it is; the job to which it belongs besides.</summary>
    public const string TargetOf = "mid", PartOf = "midr";

    /// <summary>"1": a job is done without touching it; nobody attacks it of his own accord.</summary>
    public const string IsOnlyThere = "_nntd", IsLeftAlone = "_atskip";

    /// <summary>"1": who guards it waits inside until somebody comes near.</summary>
    public const string IsAmbush = "_hide_assigned_units_till_tiggered";

    /// <summary>"1": who guards it keeps to its front.</summary>
    public const string IsDoorGuarded = "_wanderFrontEdge";

    /// <summary>Who works there: how many of each unit.</summary>
    public const string Builders = "_builders";

    /// <summary>"1": he walks about; the things between which he does.</summary>
    public const string Walks = "_wander", Round = "_wander_targets";

    /// <summary>The car that waits for him, and the things to which it may take him.</summary>
    public const string Car = "_mission_start_enter_target", WaysOut = "_mission_start_enter_target_ride_to_position";

    /// <summary>A police car: how well the city has to be mastered for it, and its officers, with their level from 0.</summary>
    public const string IsPolice = "isMissionCopCar", Mastery = "_rqmsml", Officers = "_cop_count", OfficerLevel = "_cop_level";
}
