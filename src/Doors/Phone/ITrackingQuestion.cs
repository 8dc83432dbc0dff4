namespace Doors.Phone;

/// <summary>Phone on which the user has to agree before apps can track them.</summary>
public interface ITrackingQuestion
{
    /// <summary>The user's final decision; null if there is none yet.</summary>
    bool? Answer { get; }

    /// <param name="then">Called after the decision.</param>
    void Ask(Action then);
}
