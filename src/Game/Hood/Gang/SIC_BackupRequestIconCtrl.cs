namespace Game;

/// <summary>Shows that members of the gang are waiting for backup.</summary>
public sealed class SIC_BackupRequestIconCtrl : SIC_UIComponentBaseCtrl
{
    public override bool IsPickable => true;

    protected override bool StandsOnRoof => true;

    /// <summary>Leaves the timer visible.</summary>
    protected override float RoomBelow => SI_ClanBuildingHelper.GetRequestRemainingTime() > 0 ? 17 : 0;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Node.Get<Animator>()!.Trigger("show");
    }
}
