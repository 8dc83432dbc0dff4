namespace Game;

/// <summary>A fight that is over, shown like a film: nothing can be dropped.</summary>
public sealed class ReplayModeOverlayWindowCtrl : ClosableWindowCtrl, IDisplay
{
    [Part] public ProfileButtonCtrl Profile;
    [Part] public Label Name, Note, TimeText;
    [Part] public ResourceCounterCtrl Cash, Product;
    [Part] public Box Units, Light;
    [Part] public Button End;

    /// <param name="note">Such as "raided you 2h ago".</param>
    /// <param name="units">Those that are dropped in the course of it.</param>
    public void Show(UserBase raider, string note, IEnumerable<AttackLogUnitItemOptions> units)
    {
        Profile.SetUser(raider);
        (Name.Text, Note.Text) = (Texts.Plain(raider.info.name).ToUpperInvariant(), note);
        AttackLogUnitItemCtrl.Fill(Units, units);
    }

    /// <summary>What has been taken so far, of all that could be had, and the seconds that are left.</summary>
    public void ShowCourse(int seconds, long cash, long cashAvailable, long product, long productAvailable, bool animate = true)
    {
        TimeText.Text = $"{seconds / 60}:{seconds % 60:00}";
        Cash.Show(cash, cashAvailable, animate);
        Product.Show(product, productAvailable, animate);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Cash.ShowAlone();
        Product.ShowAlone();
        Tween(1, 0.3f, 0.6f, alpha => Light.Alpha = alpha, Ease.SineInOut).Repeat(int.MaxValue, back: true);
    }
}
