namespace Catalogue;

public sealed partial class Items
{
    public sealed partial class SceneItemConf
    {
        /// <summary>What a bank pays at a collect.</summary>
        public long GetBankInterest(long balance) => (long)((decimal)bankInterestRate * balance / 100);

        /// <summary>What is left of a deposit after the fee.</summary>
        public long GetBankDeposit(long amount) => amount - (long)((decimal)amount * bankDepositFee / 100);
    }
}
