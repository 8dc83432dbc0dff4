/*
 * Moves an item along a path that is requested first and answered on a later frame. The answer
 * starts a routine that moves the item a bit each frame, corner by corner, and then reports the
 * arrival. A new walk, destruction and the move to the buffer all cancel what is under way.
 */
using Catalogue;

namespace Game;

/// <summary>Finds its way across the hood and walks it.</summary>
public sealed class SI_WalkHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Degrees in a second.</summary>
    const float Turning = 500;

    Routine? _walk;

    /// <summary>Above -1 in place of the configured speed, in hundredths of a cell a second.</summary>
    public float speedOverride { get; set; } = -1;

    /// <param name="arrived">Told when it is there. Where no way leads, it is there at once.</param>
    public void WalkTo(Vector3 cell, Action? arrived = null)
    {
        CancelWalk();
        SceneController.instance!.walkHelper.FindPathSequential(parent.instanceId, parent.GetPosition(), cell, AstarGraphIndex.GroundWithWall, way =>
        {
            // The item may have died while the request waited. A failed search has no usable
            // corners, so the target becomes the only one.
            if (parent.IsAlive()) _walk = parent.Run(Walk(way.Failed ? [cell] : way.Corners, isPutThere: way.Failed, arrived));
        });
    }

    public void CancelWalk()
    {
        _walk?.Stop();
        // Stopping the routine is not enough: a pending request would start the old walk later.
        SceneController.instance!.walkHelper.RemoveFromFindPathQueue(parent.instanceId);
    }

    public void UpdateLookAtAngle(Vector3 point)
    {
        var way = point - parent.renderHelper.OriginPoint.WorldPosition;
        parent.SetAngle(Headings.Of(new(way.X, way.Z)));
    }

    public override void OnSetDestroyed() => CancelWalk();

    public override void OnMoveSceneItemToBuffer() => CancelWalk();

    IEnumerator<Wait> Walk(IReadOnlyList<Vector3> corners, bool isPutThere, Action? arrived)
    {
        // A configured speed of 150 becomes 1.5 cells a second.
        float speed = (speedOverride > -1 ? speedOverride : parent.itemConf!.aiConfig.speed) / 100;
        // Without speed the loop below would never reach a corner.
        if (isPutThere || speed <= 0) parent.Node.Position = corners[^1];
        else
        {
            parent.SetState(SceneItemState.Walk);
            foreach (var corner in corners)
            {
                while (Vector3.Distance(parent.Node.Position, corner) is > 0.01f and var left)
                {
                    // With 0.3 cells left, speed 1.5 and a frame of 0.1 seconds, the part is 0.15
                    // / 0.3 = 0.5. The limit of 1 prevents overshooting the corner.
                    Step(corner, MathF.Min(1, speed * parent.App.Clock.Delta / left));
                    yield return Wait.Frame;
                }
            }
        }
        parent.SetState(SceneItemState.Idle);
        // Not reached if the walk is cancelled, so the caller is not told then.
        arrived?.Invoke();
    }

    void Step(Vector3 goal, float part)
    {
        var way = goal - parent.Node.Position;
        parent.Node.Position += way * part;
        float angle = Headings.Of(new(way.X, way.Z));
        parent.SetAngle(angle, updateOnly: true);
        if (parent.renderHelper.Thing is { } thing) thing.Heading = Headings.Turn(thing.Heading, angle, Turning * parent.App.Clock.Delta);
    }
}
