using Catalogue;

namespace Game;

/// <summary>While a job is done: its target, the police of the city, and the crew that can still be dropped.</summary>
public sealed class MissionUnitsWindowCtrl : ClosableWindowCtrl
{
    [Part] public ModelPictureCtrl Target;
    [Part] public ImageItemCtrl PoliceCar;
    [Part] public Label Name, Tip, PoliceCars;
    [Part] public Bar Health;
    [Part] public Box Units, Police;
    [Part] public Button End, SpeedUp;

    /// <param name="policeCars">On patrol.</param>
    /// <param name="units">All that come along.</param>
    public void Show(Job job, int policeCars, IReadOnlyList<AttackModeOverlayUnitItemOptions> units)
    {
        if (MissionModeOverlayWindowCtrl.instance is { } display) display.Node.Visible = false; // it would shine through
        Target.Model = job.Target;
        Name.Text = job.Name.ToUpperInvariant();
        PoliceCar.SetUrl($"{Items.instance.Media.Base}/police-car.png");
        (PoliceCars.Text, Police.Active) = ($"x{policeCars}", policeCars > 0);
        Units.DestroyChildren();
        foreach (var unit in units)
        {
            var card = Templates.AttackModeOverlayUnitItem.Create(Units);
            card.SetOptions(unit);
            card.Button.Click += () => Choose(card);
        }
    }

    /// <param name="health">Of the target, from 0 to 1.</param>
    /// <param name="tip">Over the crew, until the first is dropped; then null.</param>
    public void ShowCourse(float health, string? tip) => (Health.Filled, Tip.Text, Tip.Active) = (health, tip ?? "", tip is not null);

    protected override void OnClosing()
    {
        if (MissionModeOverlayWindowCtrl.instance is { } display) display.Node.Visible = true;
    }

    void Choose(AttackModeOverlayUnitItemCtrl chosen)
    {
        foreach (var card in Units.Children) card.Get<AttackModeOverlayUnitItemCtrl>()!.ShowSelected(card == chosen.Node);
    }
}
