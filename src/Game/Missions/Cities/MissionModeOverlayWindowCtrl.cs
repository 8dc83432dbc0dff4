namespace Game;

/// <summary>What lies over a city with jobs.</summary>
public sealed class MissionModeOverlayWindowCtrl : ClosableWindowCtrl, IDisplay
{
    [Part] public TopBarCtrl TopBar;
    [Part] public Label MissionSetName;
    [Part] public MasteryLineCtrl Mastery;
    [Part] public TileCtrl HomeButton, MapButton;

    public static MissionModeOverlayWindowCtrl? instance => Single<MissionModeOverlayWindowCtrl>.It;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<MissionModeOverlayWindowCtrl>.It = this;
        base.SetOptions(options);
    }

    public void Show(UserBase player, CityVisit city)
    {
        TopBar.Show(player, animate: false);
        MissionSetName.Text = city.Name.ToUpperInvariant();
        Mastery.Show(city.Mastered, city.Progress);
    }
}
