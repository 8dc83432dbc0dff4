namespace Game;

public sealed class UnitsListWidgetMapViewOptions : WidgetItemOptions
{
    /// <summary>True to show the units for jobs, false to show those for fights.</summary>
    public bool isForJobs;
}

/// <summary>Shows the units that are available for a fight or a job, below the list of opponents or cities.</summary>
public sealed class UnitsListWidgetMapViewCtrl : WidgetItemCtrl
{
    /// <summary>
    /// Width of a card including its spacing, and width of the screen that is needed for the text beside the list, in units.
    /// </summary>
    const float Card = 68, Beside = 220;

    int _count;

    [Part] public Label Note;
    [Part] public Scroll View;
    [Part] public Box Units;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (SceneController.instance?.unitsHelper is not { } units) return;
        if (options is UnitsListWidgetMapViewOptions { isForJobs: true })
            Show(units.GetThugs(), "YOUR THUGS", "YOU HAVE NO THUGS. TRAIN SOME IN THE AMMO SHOP!");
        else Show(units.GetAllAvailableAttackUnits(ignoreClanBuilding: true), "YOUR CREW", "YOU HAVE NO CREW. TRAIN SOME IN THE PUB!");
    }

    /// <param name="nobody">Text for an empty list.</param>
    public void Show(IReadOnlyList<AttackLogUnitItemOptions> units, string note, string nobody)
    {
        AttackLogUnitItemCtrl.Fill(Units, units);
        _count = units.Count;
        Note.Text = _count > 0 ? note : nobody;
        Fit();
    }

    protected override void OnCreate()
    {
        App.Screen.Resized += Fit;
        if (SceneController.instance is not { } scene) return;
        scene.unitsHelper.OnCampUnitsUpdate += Follow;
        scene.trainingHelper.OnTrainingQueueUpdate += Follow;
    }

    void Follow(string building) => SetOptions(GetOptions<UnitsListWidgetMapViewOptions>());

    void Fit() => View.Width = MathF.Min(_count * Card, App.Screen.Width - Beside);
}
