using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>What the server tells the player alone. Times are Unix seconds.</summary>
    public sealed class InfoExtended
    {
        // Up to when each has been counted; 0 for not yet.
        public long regainTimeLastEvalCash { get; private set; }
        public long regainTimeLastEvalProduct { get; private set; }
        public long regainTimeLastEvalStamina { get; internal set; }

        public long mobGftFirstReceivedToday { get; private set; }

        /// <summary>The day ends by itself, also while nobody tells of gifts.</summary>
        public long mobGftReceivedCountToday { get => IsGiftDay() ? field : 0; private set; }

        public Json? lastMobGiftInfo { get; private set; }

        public void UpdateData(Json? data)
        {
            regainTimeLastEvalCash = Util.GetLong(data, [PlayerInfo.CashCounted], regainTimeLastEvalCash);
            regainTimeLastEvalProduct = Util.GetLong(data, [PlayerInfo.ProductCounted], regainTimeLastEvalProduct);
            regainTimeLastEvalStamina = Util.GetLong(data, [PlayerInfo.StaminaCounted], regainTimeLastEvalStamina);
            if (data?["_gfi"] is not { } gifts) return;
            lastMobGiftInfo = gifts["lginfo"];
            mobGftFirstReceivedToday = Util.GetLong(gifts, ["tfr"], mobGftFirstReceivedToday);
            mobGftReceivedCountToday = gifts["tfr"] is not null ? Util.GetLong(gifts, ["c"]) : 0;
        }

        /// <summary>Up to when the property of this short name has been counted.</summary>
        public long GetRegainTimeLastEval(string property) => property switch
        {
            Stat.Cash => regainTimeLastEvalCash, Stat.Product => regainTimeLastEvalProduct,
            Stat.Stamina => regainTimeLastEvalStamina, _ => 0,
        };

        /// <summary>The player has just emptied the tills.</summary>
        /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
        internal void SetRegainTimeLastEval(string property, long now)
        {
            if (property == Stat.Cash) regainTimeLastEvalCash = now;
            if (property == Stat.Product) regainTimeLastEvalProduct = now;
        }

        /// <summary>The time that began with the first gift is not over.</summary>
        bool IsGiftDay() => instance.Now() < mobGftFirstReceivedToday + Items.instance.GetGameConfig("MGFSIN", 0);
    }
}
