namespace Game;

/// <summary>Money is counted while the player goes on spending, not only when he has finished.</summary>
public sealed partial class User
{
    /// <summary>Seconds from one count to the next.</summary>
    const float Pace = 0.2f;

    /// <summary>He may have more or less to spend.</summary>
    public Signal OnMoneyUpdate = new(once: true);

    Routine? _counting;
    (long Cash, long Product, long Diamonds) _counted;

    (long Cash, long Product, long Diamonds) Money => (stats.cash, stats.product, stats.specialCash);

    void CountMoneySoon()
    {
        if (_counting is { IsRunning: true }) return;
        _counting = Main.instance?.After(Pace, () =>
        {
            _counting = null;
            CountTill();
            OnMoneyUpdate.Raise();
        });
    }

    /// <summary>
    /// It rings when he has less than before, whatever he has paid for. A click alone is no payment: it may be refused.
    /// </summary>
    void CountTill()
    {
        var (cash, product, diamonds) = _counted;
        _counted = Money;
        if (_counted.Cash < cash || _counted.Product < product || _counted.Diamonds < diamonds) SoundController.instance.Play("TAP_TILL");
    }
}
