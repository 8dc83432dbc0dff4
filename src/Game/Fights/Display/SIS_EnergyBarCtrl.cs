using Catalogue;

namespace Game;

/// <summary>
/// The health bar above a unit, or above a building under attack. It is green for the player's side and red for all others.
/// </summary>
public sealed class SIS_EnergyBarCtrl : SIC_UIComponentBaseCtrl
{
    const float HouseWidth = 92, Width = 50, SmallWidth = 26, Height = 8.5f, SmallHeight = 7;

    /// <summary>Height of the number above the bar, in units.</summary>
    const float Number = 9;

    /// <summary>Width of the level at the left side, in units.</summary>
    const float Beside = 9;

    /// <summary>Zoom above which units get small bars, and only bosses show their levels. In a crowd, this applies at any zoom.</summary>
    const float SmallBarZoom = 8;

    bool? _isSmall;
    double _numberReturnsAt, _hurtUntil;

    [Part] public Bar Filler;
    [Part] public Label Level, ValueText;
    [Part] public Image Healing;

    /// <summary>Position of the upper edge in interface units, including the number above the bar.</summary>
    public float Top => Node.Offset.Y + Node.Scale.Y * (_isSmall == true ? SmallHeight / 2 : Node.Size.Y / 2 + Number);

    /// <summary>True if the remaining health is also told as a number, unless another bar covers the number.</summary>
    public bool HasNumber { get; private set; }

    protected override float Overhang => _isSmall == true ? 0 : Number;

    public override void SetParent(SceneItemBaseCtrl parent)
    {
        base.SetParent(parent);
        Filler.Color = SceneController.instance!.combatHelper.Battle.IsOwn(parent) ? Hue.Lime : Hue.Coral;
        Level.Text = $"{parent.itemConf!.masteryLevel + 1}";
    }

    /// <summary>
    /// Updates the bar. Unhurt units show only their level, or nothing from far away, so that the others
    /// stand out. After healing, the bar stays for a moment, because it would blink while the unit is still being hit.
    /// </summary>
    public void Show()
    {
        const float Seconds = 2;
        Filler.Filled = Parent?.aiHelper.GetHealthPercentage() ?? 0;
        bool isHurt = Filler.Filled < 1;
        if (isHurt) _hurtUntil = App.Clock.Time + Seconds;
        Filler.Visible = App.Clock.Time < _hurtUntil;
        if (Filler.Visible && !isHurt) After(Seconds, Show, nameof(Show));
        ShowValue();
    }

    /// <summary>Returns true if the bar, its number or its level covers a part of an area on the screen. Small bars never do.</summary>
    public bool Covers(in Rect area) => _isSmall == false && Node.Visible
        && (Filler.Visible ? Node.Seen.Overlaps(area) || HasNumber && ValueText.Seen.Overlaps(area)
            : Level.Visible && Level.Seen.Overlaps(area));

    /// <summary>Hides the number while another bar covers it, and for a moment longer, so that it does not flicker.</summary>
    public void SetNumberCovered(bool isCovered)
    {
        const double Seconds = 0.4;
        if (isCovered) _numberReturnsAt = App.Clock.Time + Seconds;
        ValueText.Visible = App.Clock.Time >= _numberReturnsAt;
    }

    /// <summary>Shows a pulsating cross beside the bar after the unit was healed.</summary>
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
            && (CameraController.instance!.GetCameraZoomFactor() > SmallBarZoom || SceneController.instance!.uiHelper.IsCrowded);
        if (isSmall == _isSmall) return;
        _isSmall = isSmall;
        Level.Visible = !isSmall && item.wallHelper is null;
        ShowValue();
        Node.Width = item.walkHelper is null ? HouseWidth : isSmall ? SmallWidth : Width;
        Filler.Style = Level.Visible ? Styles.EnergyTrough : Styles.EnergyTroughAlone;
        Filler.Margin = new(Level.Visible ? Beside : 0, 0, 0, 0);
        Filler.Height = isSmall ? SmallHeight : Height;
    }

    /// <summary>PERF: hides the number in a crowd, where nobody could read it and hundreds would change per second.</summary>
    void ShowValue()
    {
        ValueText.Visible = HasNumber = Filler.Visible && _isSmall == false;
        if (HasNumber && Parent is { } item)
            ValueText.Text = $"{MathF.Max(0, MathF.Ceiling(item.aiHelper.GetMaxHP() - (item.stats?.damage ?? 0)))}";
    }
}
