namespace Game;

/// <summary>Number of gifts in the crate. A click opens the crate.</summary>
public sealed class SIC_GiftCountCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Count;

    public override bool IsPickable => true;

    /// <summary>Leaves the gifts below visible.</summary>
    protected override float OverRoof => 1.1f;
}
