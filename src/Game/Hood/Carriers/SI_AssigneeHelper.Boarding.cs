namespace Game;

/// <summary>The operator of a boat or plane is shown inside it, not beside it.</summary>
public sealed partial class SI_AssigneeHelper
{
    const float LeapSeconds = 0.55f, LeapHeight = 1.1f;

    Tween? _leap;

    /// <summary>
    /// Lets the operator jump into the vehicle, or leave it. An operator who was on board before the hood was loaded appears in it at once.
    /// </summary>
    void GoOnBoard(SI_CarrierPostHelper post, bool isOn)
    {
        _leap?.Cancel();
        parent.renderHelper.Thing?.Lift = 0;
        if (!isOn)
        {
            parent.Node.Active = true;
            parent.Node.Position = parent.aiHelper.FindRandomTargetFrontBoundaryCell(assignmentTarget!);
            post.OnMoveToUnitsStandHeight(null);
            parent.aiHelper.SetWander(assignmentTarget);
            return;
        }
        parent.aiHelper.StopWander();
        if (post.ExpectsCrew || parent.renderHelper.Thing is not { } body) Sit();
        else
        {
            Vector3 from = parent.Node.Position, to = post.Machine!.Item.Node.Position;
            parent.SetAngle(Headings.Of(new(to.X - from.X, to.Z - from.Z)));
            _leap = parent.Tween(0, 1, LeapSeconds, part =>
            {
                parent.Node.Position = Vector3.Lerp(from, to, part);
                body.Lift = LeapHeight * MathF.Sin(part * MathF.PI * 0.85f);
                if (part >= 1) Sit();
            }, Ease.Linear);
        }

        void Sit()
        {
            parent.renderHelper.Thing?.Lift = 0;
            parent.Node.Active = false;
            post.OnMoveToUnitsStandHeight(parent);
        }
    }
}
