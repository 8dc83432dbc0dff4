namespace Game;

/// <summary>Here is a boss.</summary>
public sealed class SIC_CharacterHighlightCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Image Arrow;

    /// <summary>Below it may be a bar with his health.</summary>
    protected override float OverRoof => 0.7f;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Arrow.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI); // down at him
        Node.Get<Animator>()!.Trigger("show");
    }

    public void Show(bool isOwn) => Arrow.Sprite = Sprite.Named(isOwn ? "icon_green_arrow" : "icon_red_arrow");
}
