namespace Game;

/// <summary>An arrow that points at a boss.</summary>
public sealed class SIC_CharacterHighlightCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Image Arrow;

    protected override bool StandsOnRoof => true;

    /// <summary>In fights, leaves the health bar and its number visible.</summary>
    protected override float RoomBelow => SceneController.instance!.sceneMode.IsFight ? 18 : 0;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Arrow.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI); // points down
        Node.Get<Animator>()!.Trigger("show");
    }

    public void Show(bool isOwn) => Arrow.Sprite = Sprite.Named(isOwn ? "icon_green_arrow" : "icon_red_arrow");
}
