namespace Game;

public sealed partial class UIController
{
    /// <summary>Asks the player before diamonds are spent. If there are too few, the player can buy more first.</summary>
    /// <param name="title">Shown in capitals.</param>
    /// <param name="message">Describes what the player gets. The price is on the button.</param>
    /// <param name="agreed">Called when the player agrees.</param>
    /// <param name="declined">Called when the player closes the question without agreeing.</param>
    /// <param name="isOver">Returns true if the player has received it for free meanwhile. The question is closed then.</param>
    public void ConfirmPrice(
        string title, string message, long diamonds, Action agreed, Action? declined = null, Func<bool>? isOver = null) =>
        PayOrRefill(new(SpecialCash: diamonds), () => Confirm(title, message, ["Cancel", Texts.Diamonds(diamonds)], answer =>
        {
            if (answer == 1) agreed();
            else declined?.Invoke();
        }, needsHand: true, isOver: isOver));
}
