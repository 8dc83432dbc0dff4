namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Seconds until the bank pays again; below 1 when it does now. Null while there is nothing to pay for.</summary>
    /// <param name="lastPaid">Or when the money was brought; 0 if nobody ever brought any.</param>
    public long? GetInterestTime(long balance, long lastPaid, long now) =>
        balance > 0 && lastPaid > 0 ? Math.Max(0, lastPaid + GetGameConfig("BNCI", 3600) - now) : null;

    public sealed partial class SceneItemConf
    {
        /// <summary>What a bank pays at a collect.</summary>
        public long GetBankInterest(long balance) => (long)((decimal)bankInterestRate * balance / 100);

        /// <summary>What is left of a deposit after the fee.</summary>
        public long GetBankDeposit(long amount) => amount - (long)((decimal)amount * bankDepositFee / 100);

        /// <summary>The most that somebody can bring to it now.</summary>
        public long GetBankRoom(long cash, long balance) => Math.Max(0, Math.Min(cash, bankDespositLimit - balance));
    }
}
