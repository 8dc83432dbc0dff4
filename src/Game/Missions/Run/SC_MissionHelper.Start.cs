/*
 * Leads from the wish to do a job to the phase in which units are deployed. MissionDoIt checks
 * locks, squad and stamina in this order, and the first check that fails opens a dialog instead of
 * the job. Begin then sets missionExecInfo, which the other methods read to see whether a job is
 * running, and which is null again after FinishRun or OnCloseMissionModeOverlay. The fight itself
 * starts later, when DropUnitToScene has placed the last unit.
 */
using Catalogue;

namespace Game;

/// <summary>Checks whether the player can do a job, and starts it.</summary>
public sealed partial class SC_MissionHelper
{
    const float RedSeconds = 2;

    /// <summary>The current job; null for none.</summary>
    public MissionExecInfo? missionExecInfo { get; private set; }

    /// <summary>True while the player deploys units, and during the fight.</summary>
    public bool IsBusy => missionExecInfo is not null;

    /// <param name="building">The target of the job.</param>
    public void MissionDoIt(SceneItemBaseCtrl building)
    {
        // A call during a job is ignored, so the current run is never replaced here.
        if (missionExecInfo is not null || building.missionHelper is not { } target) return;
        var present = Items.GetPresentJob(target.Job, User.instance);
        long stamina = present.missionConf!.staminaRequired;
        if (__Config.IS_CLIENT_SIDE_CHECKS_DISABLED) Begin(new(building));
        else if (Items.FindJobLocks(target.Job, User.instance) is [var first, ..]) ShowLock(first);
        else if (!Items.instance.HasSquad(present, User.instance)) ShowSquadMissing(present);
        else if (User.instance.stats.stamina < stamina) ShowStaminaMissing(building, stamina);
        else Begin(new(building));
    }

    /// <summary>Starts a job without further checks.</summary>
    internal void Begin(MissionExecInfo run)
    {
        // The run is set before FindTargets, because AddOpponent finds the unattackable target
        // through missionExecInfo. Taps count again when the camera has arrived: a job begun at 20
        // s accepts them from 20.5 s.
        const float Near = 8, Seconds = 0.5f;
        (missionExecInfo, _acceptsTapsFrom) = (run, parent.App.Clock.Time + Seconds);
        CloseJobWindows();
        run.sceneItem.missionHelper!.OnSelectSceneItem(false);
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.uiHelper.ShowMissionDetailsBar(false);
        var camera = CameraController.instance!;
        camera.CancelSceneCameraTweens();
        camera.FocusToTarget(run.sceneItem, Seconds);
        camera.ZoomTo(Near, Seconds);
        _view = camera.Node.Attach(new FightView { Usual = Near });
        // The number of completed runs is part of the key: job 12 with 3 of them gives "12:3".
        long done = User.instance.missions.Jobs.GetValueOrDefault(run.Job.itemId).Done;
        parent.combatHelper.Begin($"{run.Job.itemId}:{done}", new JobBattle(this, run));
        // Has to precede ShowTargets and GetawayOf, which depend on the target list that it fills.
        FindTargets(run);
        if (_targetBuildings.Count > 1) _view.ShowTargets(_targetBuildings, Seconds);
        CountSquad(run);
        GetawayOf(run).ShowWay();
        run.sceneItem.renderHelper.ShakeSelection();
        SoundController.instance.SwitchBackgroundMusic("attack_mode_bg");
        UIController.ShowMissionUnitsWindow();
    }

    /// <summary>Tells the player what has to be done first, with a button that leads there.</summary>
    void ShowLock(Unmet missing)
    {
        var hub = UIController.instance!;
        // Stays null if the missing item is not a job or its target is not in this city; the
        // message then has no "Show Me" button.
        var there = Items.instance.GetItem(missing.ItemId) is { missionConf: not null } job ? FindSceneItemForMission(job) : null;
        if (there is null) hub.ShowError("Oops!", missing.Text);
        else hub.Confirm("Oops!", missing.Text, ["Cancel", "Show Me"], answer => { if (answer == 1) ShowJob(there); });
    }

    /// <summary>Moves the camera to a job and opens its window.</summary>
    public void ShowJob(SceneItemBaseCtrl building)
    {
        OnTapSceneItem(building);
        building.renderHelper.ShakeSelection();
    }

    void ShowSquadMissing(Items.ItemConf present)
    {
        // Levels that are too low are reported first; training is only offered if none are.
        var (hub, levels) = (UIController.instance!, Items.instance.GetMissingSquadLevels(present, User.instance));
        if (levels != "") hub.ShowError("Oops!", $"You need to upgrade to {levels}!");
        else hub.Confirm("Oops!", "You don't have enough Thugs to do this mission!", ["Ok", "Train"], answer =>
        {
            // Opens training for the first kind that falls short, such as 3 suitable units where 5
            // are wanted.
            if (answer == 1) parent.sceneLoadHelper.ShowHelperTrainMobs(Items.instance.GetSquad(present)
                .FirstOrDefault(static wanted => Items.instance.CountAsGoodAs(wanted.Unit, User.instance) < wanted.Count).Unit);
        });
    }

    void ShowStaminaMissing(SceneItemBaseCtrl building, long stamina) => UIController.instance!.Confirm(
        "Oops!", "You don't have enough Stamina to do this mission!", ["Cancel", "Refill Stamina", "Collect From Gifts"], answer =>
        {
            if (answer == 2) UIController.instance!.ShowSceneItemMobGiftsWindow();
            else if (answer == 1) UIController.instance!.ShowRefillWindow(Stat.Stamina, stamina, isFilled =>
            {
                // The target may have been removed while the window was open. Starting over
                // repeats all checks, not just the one for stamina.
                if (isFilled && building.IsAlive()) MissionDoIt(building);
            });
        });
}
