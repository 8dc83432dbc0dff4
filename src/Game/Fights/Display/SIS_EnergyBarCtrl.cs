namespace Game;

/// <summary>Over somebody's head, or over a house under fire: how much he can still take. Green is the player's own, red is everybody else's.</summary>
public sealed class SIS_EnergyBarCtrl : SIC_UIComponentBaseCtrl
{
    const float HouseWidth = 92;

    [Part] public Bar Filler;
    [Part] public Label Level;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Node.Width = parent.walkHelper is null ? HouseWidth : Node.Width;
        Filler.Color = SceneController.instance!.attackHelper.IsRaider(parent) ? Hue.Lime : Hue.Coral;
        Level.Text = $"{parent.itemConf!.masteryLevel + 1}";
    }

    /// <summary>Who is unhurt shows his level alone: among a hundred others that is easier to read.</summary>
    public void Show()
    {
        Filler.Filled = Parent?.aiHelper.GetHealthPercentage() ?? 0;
        Filler.Visible = Filler.Filled < 1;
    }
}
