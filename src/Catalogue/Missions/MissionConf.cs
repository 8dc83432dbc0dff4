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

        /// <summary>How often it must succeed.</summary>
        public int stepsToMastery { get; }
        public ItemConf? linkedMissionSet { get; internal set; }
        public ItemConf? missionTypeItemConf { get; }

        /// <summary>The target stays standing when it is beaten.</summary>
        public bool isNoTargetDestroy { get; }

        /// <summary>The target's crew comes out at the start.</summary>
        public bool isFreeAssignedUnits { get; }

        /// <summary>There is no single target.</summary>
        public bool isNoTargetAttack { get; }
        public bool isNeedToDestroyAllRelated { get; }

        /// <summary>Must have been done once before.</summary>
        public ItemConf? requiredMissionItemDoIt { get; }

        /// <summary>Must have been mastered before.</summary>
        public ItemConf? requiredMissionItemMastery { get; }
        public long staminaRequired { get; }

        /// <summary>Cells between the target and the place where the crew gets out.</summary>
        public int mobVanStopRadius { get; }
    }
}
