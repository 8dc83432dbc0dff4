namespace Game;

/// <summary>Lets units return to the car in which they came. If it has driven on in the meantime, they run after it.</summary>
static class RideHome
{
    /// <param name="then">Called when the unit is in the car.</param>
    public static void ClimbInto(this SceneItemBaseCtrl man, SceneItemBaseCtrl car, Action? then = null)
    {
        const float Near = 3, Doors = 1;
        var stood = car.Node.Position;
        man.walkHelper!.NextWalkFinishCallback = (how, _) =>
        {
            bool hasDrivenOn = stood != car.Node.Position && Vector3.Distance(man.Node.Position, car.Node.Position) > Near;
            if (hasDrivenOn && how == WalkEvent.WalkFinished)
            {
                man.ClimbInto(car, then);
                return;
            }
            car.vehicleHelper?.OpenDoors();
            car.vehicleHelper?.CloseDoors(Doors);
            man.RemoveFromSceneAfterDelay(Doors / 2);
            then?.Invoke();
        };
        man.walkHelper.WalkToItem(car, new() { targetPositionType = TargetPositionType.RandomEdge });
    }
}
