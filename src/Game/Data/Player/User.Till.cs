namespace Game;

/// <summary>Updates the displayed amounts of money while the player keeps spending, and not only afterwards.</summary>
public sealed partial class User
{
    /// <summary>Seconds between two updates.</summary>
    const float MoneyUpdateInterval = 0.2f;

    /// <summary>
    /// Minimum seconds between two payment sounds: the duration of the sound.
    /// While the player holds the TRAIN button, there are several payments per second.
    /// </summary>
    const float PaymentSoundGap = 0.8f;

    /// <summary>Raised when the player's money may have changed, at most once per <see cref="MoneyUpdateInterval"/>.</summary>
    public Signal OnMoneyUpdate = new(once: true);

    Routine? _counting;
    (long Cash, long Product, long Diamonds, long Bank) _counted;

    (long Cash, long Product, long Diamonds, long Bank) Money => (stats.cash, stats.product, stats.specialCash, stats.bankBalance);

    void ScheduleMoneyUpdate()
    {
        if (_counting is { IsRunning: true }) return;
        _counting = Main.instance?.After(MoneyUpdateInterval, () =>
        {
            _counting = null;
            PlayPaymentSound();
            OnMoneyUpdate.Raise();
        });
    }

    /// <summary>
    /// Plays the sound of a cash register if the player has less money than before. This
    /// does not happen immediately on a click, because the server can reject the payment. A deposit at the bank has its own sound.
    /// </summary>
    void PlayPaymentSound()
    {
        var (cash, product, diamonds, bank) = _counted;
        _counted = Money;
        bool hasPaid = _counted.Cash < cash || _counted.Product < product || _counted.Diamonds < diamonds;
        if (hasPaid && _counted.Bank <= bank) SoundController.instance.PlayWithTimeCheck("TAP_TILL", PaymentSoundGap);
    }
}
