using Catalogue;

namespace Game;

/// <summary>Shows the units that the gang has sent to the player, and the button for requesting more.</summary>
public sealed class ClanGiftRequestWidgetCtrl : WidgetItemCtrl
{
    [Part] public Label Beds;
    [Part] public Box Units, Waiting;
    [Part] public TimeLeftCtrl Left;
    [Part] public Button RequestButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Render();
    }

    public void OnClickRequestButton() => UIController.instance!.ShowClanGiftRequestWindow();

    /// <param name="beds">Number of occupied beds and of all beds in the gang house; null if there is no gang house.</param>
    /// <param name="wait">Seconds until the player can request backup again; 0 or less if this is possible now.</param>
    internal void Show(IReadOnlyList<AttackLogUnitItemOptions> units, (int Used, int All)? beds, long wait)
    {
        AttackLogUnitItemCtrl.Fill(Units, units);
        Beds.Text = beds is var (used, all) ? $"{used} of {all} beds taken" : "No gang house yet";
        RequestButton.Style = beds is var (taken, most) && taken < most ? Styles.Go : Styles.Plain; // a click on it explains why
        ShowWait(wait);
    }

    protected override void OnCreate()
    {
        if (SceneController.instance is { } scene) scene.unitsHelper.OnCampUnitsUpdate += _ => Render();
        if (Main.instance is { } main) main.OnTimerTick += () => ShowWait(SI_ClanBuildingHelper.GetRequestRemainingTime());
    }

    void Render()
    {
        if (IsGone || SceneController.instance is not { } scene) return;
        HoodItem? house = Items.instance.gangHouse is { } first // also works while the player is not in the hood
            ? ((IPlayerFacts)User.instance).GetInstances(first.itemId).Cast<HoodItem?>().FirstOrDefault() : null;
        Show(scene.unitsHelper.GetClanUnits(),
            house is { } own ? (scene.unitsHelper.GetSpaceUsedInCamp(own.InstanceId), own.Conf.sceneItemInfo.campCapacity) : null,
            SI_ClanBuildingHelper.GetRequestRemainingTime());
    }

    void ShowWait(long wait)
    {
        if (IsGone) return;
        (Waiting.Active, RequestButton.Active) = (wait > 0, wait <= 0);
        if (wait > 0) Left.Show(wait, Items.instance.BackupCooldown);
    }
}
