namespace Game;

/// <summary>
/// The till rings when the player has less than before, whatever he has paid for. A click alone is no payment: it may be refused.
/// </summary>
public sealed partial class User
{
    (long Cash, long Product, long Diamonds) _counted;

    (long Cash, long Product, long Diamonds) Money => (stats.cash, stats.product, stats.specialCash);

    void CountTill()
    {
        var (cash, product, diamonds) = _counted;
        _counted = Money;
        if (_counted.Cash < cash || _counted.Product < product || _counted.Diamonds < diamonds) SoundController.instance.Play("TAP_TILL");
    }
}
