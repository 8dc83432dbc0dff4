namespace Game;

/// <summary>A unit has been assigned to guard a building, or has been called back.</summary>
/// <param name="unitInstanceId">Instance id of the unit's figure; null if no figure is shown.</param>
/// <param name="isAssignEvent">False if the unit has been called back.</param>
public readonly record struct AssignmentUpdateEvent(string buildingInstanceId, string? unitInstanceId, bool isAssignEvent);
