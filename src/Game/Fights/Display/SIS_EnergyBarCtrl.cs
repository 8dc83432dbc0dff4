using Catalogue;

namespace Game;

/// <summary>
/// Over somebody's head, or over a house under fire: how much he can still take. Green is the player's own, red is everybody else's.
/// </summary>
public sealed class SIS_EnergyBarCtrl : SIC_UIComponentBaseCtrl
{
    const float HouseWidth = 92, Width = 50, SmallWidth = 26, Height = 8.5f, SmallHeight = 7;

    /// <summary>The level takes so much of the left side.</summary>
    const float Beside = 9;

    /// <summary>
    /// Of the zoom: from here on people are small and many. Their bars are small then, too, and only bosses tell their level; so it is
    /// close by in a crowd.
    /// </summary>
    const float Far = 8;

    bool? _isSmall;

    [Part] public Bar Filler;
    [Part] public Label Level, ValueText;
    [Part] public Image Healing;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Filler.Color = SceneController.instance!.combatHelper.Battle.IsOwn(parent) ? Hue.Lime : Hue.Coral;
        Level.Text = $"{parent.itemConf!.masteryLevel + 1}";
    }

    /// <summary>Who is unhurt shows his level alone, and from far away nothing: among a hundred others that is easier to read.</summary>
    public void Show()
    {
        Filler.Filled = Parent?.aiHelper.GetHealthPercentage() ?? 0;
        Filler.Visible = Filler.Filled < 1;
        ShowValue();
    }

    /// <summary>A nurse has helped him: a cross beats beside the bar.</summary>
    public void ShowEnergyBoostEffect()
    {
        const float Small = 0.5f, Beat = 0.6f;
        const int Beats = 3;
        if (Healing.Active) return;
        Healing.Active = true;
        Tween(1, Small, Beat, size => Healing.Scale = new(size, size, 1)).Repeat(Beats).Then(() => Healing.Active = false);
    }

    public override void ReScale()
    {
        base.ReScale();
        if (Parent is not { } item) return;
        bool isSmall = item.walkHelper is not null && item.itemConf!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Boss
            && (CameraController.instance!.GetCameraZoomFactor() > Far || SceneController.instance!.uiHelper.IsCrowded);
        if (isSmall == _isSmall) return;
        _isSmall = isSmall;
        Level.Visible = !isSmall && item.wallHelper is null;
        ShowValue();
        Node.Width = item.walkHelper is null ? HouseWidth : isSmall ? SmallWidth : Width;
        Filler.Style = Level.Visible ? Styles.EnergyTrough : Styles.EnergyTroughAlone;
        Filler.Margin = new(Level.Visible ? Beside : 0, 0, 0, 0);
        Filler.Height = isSmall ? SmallHeight : Height;
    }

    /// <summary>PERF: in a crowd, where nobody could read it, hundreds are hit in a second.</summary>
    void ShowValue()
    {
        ValueText.Visible = Filler.Visible && _isSmall == false;
        if (ValueText.Visible && Parent is { } item)
            ValueText.Text = $"{MathF.Max(0, MathF.Ceiling(item.aiHelper.GetMaxHP() - (item.stats?.damage ?? 0)))}";
    }
}
