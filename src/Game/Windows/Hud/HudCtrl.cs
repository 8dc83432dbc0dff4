/*
 * Shows the player's name, level and experience at home, and turns clicks and changes of the hour
 * slider into signals. It acts on none of them itself; whoever listens to the signals does.
 */
namespace Game;

/// <summary>What lies over the scene while the player is at home.</summary>
public sealed class HudCtrl : Component<Box>
{
    const int NextLevel = 10_000;

    [Part] public Label Boss, Level, Experience;
    [Part] public Box ExperienceBar;
    [Part] public ResourceCounterCtrl Cash, Product, Gems;
    [Part] public Slider Hour;

    public Signal RanksWanted, GiftsWanted, BuildWanted;
    public Signal<float> HourWanted;

    public void Show(string boss, int level, int experience)
    {
        Boss.Text = boss.ToUpperInvariant();
        Level.Text = $"{level}";
        Experience.Text = $"{Texts.Number(experience)} / {Texts.Number(NextLevel)}";
        // 2500 experience fills 0.25 of the bar. Without the cast, integer division would give 0
        // below NextLevel.
        ExperienceBar.Anchor = new(0, 0, (float)experience / NextLevel, 1);
    }

    protected override void OnCreate() => Hour.Changed += HourWanted.Raise;

    public void OnClickRanks() => RanksWanted.Raise();

    public void OnClickGifts() => GiftsWanted.Raise();

    public void OnClickBuild() => BuildWanted.Raise();
}
