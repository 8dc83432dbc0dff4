using Catalogue;

namespace Game;

/// <summary>Whom the gang has sent so far, and the way to more.</summary>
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

    /// <param name="beds">Taken, and all; null without a house for them.</param>
    /// <param name="wait">Seconds until he may ask again.</param>
    internal void Show(IReadOnlyList<AttackLogUnitItemOptions> units, (int Used, int All)? beds, long wait)
    {
        AttackLogUnitItemCtrl.Fill(Units, units);
        Beds.Text = beds is var (used, all) ? $"{used} of {all} beds taken" : "No gang house yet";
        RequestButton.Style = beds is var (taken, most) && taken < most ? Styles.Go : Styles.Plain; // it says why when it is pressed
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
        HoodItem? house = Items.instance.gangHouse is { } first // also while he is elsewhere
            ? ((IPlayerFacts)User.instance).GetInstances(first.itemId).Cast<HoodItem?>().FirstOrDefault() : null;
        Show(scene.unitsHelper.GetClanUnits(),
            house is { } own ? (scene.unitsHelper.GetSpaceUsedInCamp(own.InstanceId), own.Conf.sceneItemInfo.campCapacity) : null,
            SI_ClanBuildingHelper.GetRequestRemainingTime());
    }

    void ShowWait(long wait)
    {
        if (IsGone) return;
        (Waiting.Active, RequestButton.Active) = (wait > 0, wait <= 0);
        if (wait > 0) Left.Show(wait, Items.instance.BackupPause);
    }
}
