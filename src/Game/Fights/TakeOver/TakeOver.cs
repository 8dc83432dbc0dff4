namespace Game;

/// <summary>The rules of a fight for one of the player's buildings. Only its guards are attacked, not the building.</summary>
sealed class TakeOver(IReadOnlyList<SceneItemBaseCtrl> attackers, IReadOnlyList<SceneItemBaseCtrl> defenders) : Battle
{
    public bool IsWon => defenders.All(static unit => unit.IsGone || unit.isDestroyed);

    public bool IsLost => attackers.All(static unit => unit.IsGone || unit.isDestroyed);

    public override bool IsRaider(SceneItemBaseCtrl fighter) => attackers.Contains(fighter);

    public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls) =>
        IsRaider(fighter) ? defenders : attackers;
}
