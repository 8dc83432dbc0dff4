namespace Game;

/// <param name="unitInstanceId">Who has come, or gone back to a camp; null when nobody is seen.</param>
/// <param name="isAssignEvent">False when crew has left.</param>
public readonly record struct AssignmentUpdateEvent(string buildingInstanceId, string? unitInstanceId, bool isAssignEvent);
