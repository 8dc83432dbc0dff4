namespace Catalogue;

public sealed partial class Items
{
    public sealed class MissionConf
    {
        internal MissionConf(Section fields, Section doing, Items items)
        {
            stepsToMastery = fields.Int("stm");
            missionTypeItemConf = items.Find(fields, "mt");
            isNoTargetDestroy = fields.Flag("isntd");
            isFreeAssignedUnits = fields.Flag("isfras");
            isNoTargetAttack = fields.Flag("isntat");
            isNeedToDestroyAllRelated = fields.Flag("isntdalr");
            requiredMissionItemDoIt = items.Find(fields, "rqmdic");
            requiredMissionItemMastery = items.Find(fields, "rqmml");
            staminaRequired = -doing.Inner(Trade.Costs).Long(Stat.Stamina);
            mobVanStopRadius = fields.Int("mbvsr") / 100;
        }

        /// <summary>Number of times that the job must succeed until it is mastered.</summary>
        public int stepsToMastery { get; }
        public ItemConf? linkedMissionSet { get; internal set; }
        public ItemConf? missionTypeItemConf { get; }

        /// <summary>True if the target is not destroyed when it is beaten.</summary>
        public bool isNoTargetDestroy { get; }

        /// <summary>True if the target's guards leave it at the start and fight on their own.</summary>
        public bool isFreeAssignedUnits { get; }

        /// <summary>True if the target itself doesn't have to be beaten, only its guards.</summary>
        public bool isNoTargetAttack { get; }
        public bool isNeedToDestroyAllRelated { get; } // all targets of the job must be destroyed, not only the main one

        /// <summary>Job that the player must have completed at least once.</summary>
        public ItemConf? requiredMissionItemDoIt { get; }

        /// <summary>Job that the player must have mastered.</summary>
        public ItemConf? requiredMissionItemMastery { get; }
        public long staminaRequired { get; }

        /// <summary>Distance in cells between the target and the place where the van stops.</summary>
        public int mobVanStopRadius { get; }
    }
}
