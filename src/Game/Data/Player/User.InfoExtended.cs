using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>Data that the server only sends to the player concerned. Times are Unix seconds.</summary>
    public sealed class InfoExtended
    {
        // Time up to which each amount has been calculated; 0 if this has not happened yet.
        public long regainTimeLastEvalCash { get; private set; }
        public long regainTimeLastEvalProduct { get; private set; }
        public long regainTimeLastEvalStamina { get; internal set; }

        public long mobGftFirstReceivedToday { get; private set; }

        /// <summary>Returns 0 after the end of the day, even if there were no new gifts.</summary>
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

        /// <summary>Returns the time up to which the amount of this property has been calculated; 0 if this has not happened yet.</summary>
        public long GetRegainTimeLastEval(string property) => property switch
        {
            Stat.Cash => regainTimeLastEvalCash, Stat.Product => regainTimeLastEvalProduct,
            Stat.Stamina => regainTimeLastEvalStamina, _ => 0,
        };

        /// <summary>Called when the player has collected the income of all buildings.</summary>
        /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
        internal void SetRegainTimeLastEval(string property, long now)
        {
            if (property == Stat.Cash) regainTimeLastEvalCash = now;
            if (property == Stat.Product) regainTimeLastEvalProduct = now;
        }

        /// <summary>Returns true as long as the period that started with the first gift has not ended.</summary>
        bool IsGiftDay() => instance.Now() < mobGftFirstReceivedToday + Items.instance.GetGameConfig("MGFSIN", 0);
    }
}
