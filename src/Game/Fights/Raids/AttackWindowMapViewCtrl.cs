namespace Game;

/// <summary>Lists of possible opponents, with the player's own units below.</summary>
public sealed class AttackWindowMapViewCtrl : ClosableWindowCtrl;
