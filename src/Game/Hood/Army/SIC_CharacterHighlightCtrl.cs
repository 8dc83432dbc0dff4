namespace Game;

/// <summary>An arrow that points at a boss.</summary>
public sealed class SIC_CharacterHighlightCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Image Arrow;

    /// <summary>Leaves room for a health bar below the arrow.</summary>
    protected override float OverRoof => 0.7f;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Arrow.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI); // points down
        Node.Get<Animator>()!.Trigger("show");
    }

    public void Show(bool isOwn) => Arrow.Sprite = Sprite.Named(isOwn ? "icon_green_arrow" : "icon_red_arrow");
}
