namespace Game;

/// <summary>Requests to join the player's mob. There are never any, because players with the code can join without a request.</summary>
public sealed class MobInvitesWidgetCtrl : WidgetItemCtrl;
