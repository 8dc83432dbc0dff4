namespace Catalogue;

/// <summary>A requirement for building, training or researching that the player doesn't meet.</summary>
/// <param name="Text">Message for the player.</param>
/// <param name="Code">One of <see cref="Refused"/>.</param>
/// <param name="Property">Short name of the stat that is too low.</param>
/// <param name="Amount">Required amount of this stat.</param>
/// <param name="ItemId">Id of the missing item.</param>
/// <param name="Short">The message in one or two words, for a card; empty if cards don't show it.</param>
public sealed record Unmet(string Text, string Code, string Property = "", long Amount = 0, int ItemId = 0, string Short = "")
{
    /// <summary>True if the player has to make progress in the game first. False if the player only lacks money, room or time.</summary>
    public bool IsLock => Code is not (Refused.CannotPay or Refused.WagesTooHigh or Refused.AllBuilt
        or Refused.AllTrained or Refused.QueueFull or Refused.TrainingCentreNotReady
        or Refused.TrainsSomebody or Refused.ResearchesSomething);
}
