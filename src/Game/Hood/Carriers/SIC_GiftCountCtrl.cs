namespace Game;

/// <summary>Presents wait in the crate: a tap opens it.</summary>
public sealed class SIC_GiftCountCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Count;

    public override bool IsPickable => true;

    /// <summary>It must not hide them.</summary>
    protected override float OverRoof => 1.1f;
}
