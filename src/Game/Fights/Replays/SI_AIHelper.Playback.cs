namespace Game;

/// <summary>In a fight that is played back he does what he did.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>He goes, after somebody or only for a walk.</summary>
    internal void WalkAgain(Vector3 start, Vector3 goal, SceneItemBaseCtrl? target)
    {
        if (item.walkHelper is not { } legs) return;
        if (IsBusyWithBomb && _shotAt < Never) Fire(_shotAt); // he ran from a bomb that he had thrown
        StopAttackLoop();
        (_destroyTarget, _engageTarget, _walkEnded) = (null, target, null);
        if (_order is null) legs.enablePathRenderer = false;
        Put(start);
        legs.SetRunMode(target is not null);
        legs.WalkToPoint(goal);
    }

    /// <summary>He hits somebody from where he stands.</summary>
    internal void StrikeAgain(Vector3 place, SceneItemBaseCtrl target)
    {
        if (item.walkHelper is not null) Put(place);
        _walkEnded = null; // he is where he wanted to be
        SetDestroyTarget(null);
        SetDestroyTarget(target);
    }

    void Put(Vector3 place) => item.Node.Position = new(place.X, item.Node.Position.Y, place.Z);
}
