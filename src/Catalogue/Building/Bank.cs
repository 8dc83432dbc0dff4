namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Seconds until the next interest payment; 0 if it is due now. Null if there is nothing that earns interest.</summary>
    /// <param name="lastPaid">Unix time of the last payment, or of the deposit
    /// if there was none yet; 0 if the player has never made a deposit.</param>
    public long? GetInterestTime(long balance, long lastPaid, long now) =>
        balance > 0 && lastPaid > 0 ? Math.Max(0, lastPaid + GetGameConfig("BNCI", 3600) - now) : null;

    public sealed partial class SceneItemConf
    {
        /// <summary>Cash that the bank pays as interest at a collection.</summary>
        public long GetBankInterest(long balance) => (long)((decimal)bankInterestRate * balance / 100);

        /// <summary>Part of a deposit that remains after the fee.</summary>
        public long GetBankDeposit(long amount) => amount - (long)((decimal)amount * bankDepositFee / 100);

        /// <summary>Maximum amount that the player can deposit now.</summary>
        public long GetBankRoom(long cash, long balance) => Math.Max(0, Math.Min(cash, bankDespositLimit - balance));
    }
}
