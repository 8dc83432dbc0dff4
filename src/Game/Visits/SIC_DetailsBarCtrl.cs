namespace Game;

/// <summary>Shows the name and the level of the selected item.</summary>
public sealed class SIC_DetailsBarCtrl : SIC_UIComponentBaseCtrl
{
    /// <summary>Height of the area at the top of the screen that the display needs, in units.</summary>
    const float Display = 140;

    [Part] public Label ItemName, Level;

    /// <summary>The bar must not hide a fence or a trap in the layout editor, which shows the hood from far away.</summary>
    protected override bool StandsOnRoof => true;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        var conf = parent.itemConf!;
        bool isAtOthers = SceneController.instance!.sceneMode is SceneModes.Attack or SceneModes.Visit;
        // Other players must not recognise electric fences.
        Show(isAtOthers && parent.wallHelper is { IsElectric: true } ? "Fence" : conf.locale.name,
            conf.IsLevelled ? conf.masteryLevel + 1 : null);
        Node.Get<Animator>()!.Trigger("show");
    }

    /// <summary>If the roof of a building is outside the screen, the bar is shown in front of its wall.</summary>
    public override void RePosition()
    {
        base.RePosition();
        if (Node.Visible || Parent is not { } item
            || !CameraController.instance!.IsPointInCameraView(item.GetTransformCenterPoint())) return;
        Node.Offset = Node.Offset with { Y = App.Screen.ToUnits(App.Screen.Pixels).Y - Display };
        Node.Visible = true;
    }

    public void ShowTip(string tip) => Show(tip, null);

    /// <param name="level">Null for items without levels.</param>
    internal void Show(string name, int? level) =>
        (ItemName.Text, Level.Text, Level.Active) = (name.ToUpperInvariant(), $"{level}", level is not null);
}
