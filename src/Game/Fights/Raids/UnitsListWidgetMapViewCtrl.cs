namespace Game;

public sealed class UnitsListWidgetMapViewOptions : WidgetItemOptions
{
    /// <summary>Else for a fight.</summary>
    public bool isForJobs;
}

/// <summary>Who would come along to a fight or a job: "can I beat him?" is the second question.</summary>
public sealed class UnitsListWidgetMapViewCtrl : WidgetItemCtrl
{
    /// <summary>Units of a card with the room to the next, and of the screen that belong to the words beside them.</summary>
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

    /// <param name="nobody">Said when there are none.</param>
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
        if (SceneController.instance is { } scene) scene.unitsHelper.OnCampUnitsUpdate += Follow;
    }

    void Follow(string camp) => SetOptions(GetOptions<UnitsListWidgetMapViewOptions>());

    void Fit() => View.Width = MathF.Min(_count * Card, App.Screen.Width - Beside);
}
