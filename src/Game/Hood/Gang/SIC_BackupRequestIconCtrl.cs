namespace Game;

/// <summary>Shows that members of the gang are waiting for backup.</summary>
public sealed class SIC_BackupRequestIconCtrl : SIC_UIComponentBaseCtrl
{
    public override bool IsPickable => true;

    /// <summary>Leaves room for the timer below.</summary>
    protected override float OverRoof => 1.5f;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Node.Get<Animator>()!.Trigger("show");
    }
}
