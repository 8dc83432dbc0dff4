namespace Game;

/// <summary>What the player has tapped in somebody else's hood, and how good it is.</summary>
public sealed class SIC_DetailsBarCtrl : SIC_UIComponentBaseCtrl
{
    /// <summary>Units from the upper edge to what the display leaves free.</summary>
    const float Display = 140;

    [Part] public Label ItemName, Level;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        var conf = parent.itemConf!;
        bool isAtOthers = SceneController.instance!.sceneMode is SceneModes.Attack or SceneModes.Visit;
        Show(isAtOthers && parent.wallHelper is { IsElectric: true } ? "Fence" : conf.locale.name, // nobody is warned
            conf.IsLevelled ? conf.masteryLevel + 1 : null);
        Node.Get<Animator>()!.Trigger("show");
    }

    /// <summary>Of a house whose roof is out of sight it hangs before the wall.</summary>
    public override void RePosition()
    {
        base.RePosition();
        if (Node.Visible || Parent is not { } item
            || !CameraController.instance!.IsPointInCameraView(item.GetTransformCenterPoint())) return;
        Node.Offset = Node.Offset with { Y = App.Screen.ToUnits(App.Screen.Pixels).Y - Display };
        Node.Visible = true;
    }

    public void ShowTip(string tip) => Show(tip, null);

    /// <param name="level">Null for what has none.</param>
    internal void Show(string name, int? level) =>
        (ItemName.Text, Level.Text, Level.Active) = (name.ToUpperInvariant(), $"{level}", level is not null);
}
