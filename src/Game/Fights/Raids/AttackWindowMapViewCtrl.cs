namespace Game;

/// <summary>Whom to fight: lists of people to choose from, and below them who would come along.</summary>
public sealed class AttackWindowMapViewCtrl : ClosableWindowCtrl;
