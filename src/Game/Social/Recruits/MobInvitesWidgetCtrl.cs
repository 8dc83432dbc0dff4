namespace Game;

/// <summary>Who wants to join. A code is an answer in itself, so there is never anybody to answer.</summary>
public sealed class MobInvitesWidgetCtrl : WidgetItemCtrl;
