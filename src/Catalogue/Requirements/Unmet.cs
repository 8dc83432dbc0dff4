namespace Catalogue;

/// <summary>Something that keeps a player from building, training or researching.</summary>
/// <param name="Text">For him.</param>
/// <param name="Code">One of <see cref="Refused"/>.</param>
/// <param name="Property">Short name of what he has too little of.</param>
/// <param name="Amount">How much of it he needs.</param>
/// <param name="ItemId">The item that is missing.</param>
/// <param name="Short">The same in a word or two, for a card; empty for what no card tells.</param>
public sealed record Unmet(string Text, string Code, string Property = "", long Amount = 0, int ItemId = 0, string Short = "")
{
    /// <summary>The player has not come so far yet: neither money nor room nor time would help.</summary>
    public bool IsLock => Code is not (Refused.CannotPay or Refused.WagesTooHigh or Refused.AllBuilt
        or Refused.AllTrained or Refused.QueueFull or Refused.TrainingCentreNotReady
        or Refused.TrainsSomebody or Refused.ResearchesSomething);
}
