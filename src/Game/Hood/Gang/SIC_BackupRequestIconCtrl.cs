namespace Game;

/// <summary>Somebody of the gang waits for backup.</summary>
public sealed class SIC_BackupRequestIconCtrl : SIC_UIComponentBaseCtrl
{
    public override bool IsPickable => true;

    /// <summary>Below it there may be a clock.</summary>
    protected override float OverRoof => 1.5f;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Node.Get<Animator>()!.Trigger("show");
    }
}
