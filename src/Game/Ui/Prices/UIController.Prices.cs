namespace Game;

public sealed partial class UIController
{
    /// <summary>Asks before diamonds are spent. Whoever has too few is told so instead.</summary>
    /// <param name="title">Shown in capitals.</param>
    /// <param name="message">What he gets; the answer tells the price.</param>
    /// <param name="agreed">He wants it.</param>
    /// <param name="isOver">Looks whether he has it by now, for nothing. Then the question goes.</param>
    public void ConfirmPrice(string title, string message, long diamonds, Action agreed, Func<bool>? isOver = null) =>
        Afford(new(SpecialCash: diamonds), () => Confirm(title, message, ["Cancel", Texts.Diamonds(diamonds)],
            answer => { if (answer == 1) agreed(); }, needsHand: true, isOver: isOver));
}
