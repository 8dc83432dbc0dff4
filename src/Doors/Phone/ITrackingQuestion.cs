namespace Doors.Phone;

/// <summary>A phone whose owner has to agree before others may recognise him by it.</summary>
public interface ITrackingQuestion
{
    /// <summary>What he has decided, for good; null before.</summary>
    bool? Answer { get; }

    /// <param name="then">When he has decided.</param>
    void Ask(Action then);
}
