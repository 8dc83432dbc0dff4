using Catalogue;

namespace Game;

/// <summary>The display during a job: its target, the police in the city, and the units that can be deployed.</summary>
public sealed class MissionUnitsWindowCtrl : ClosableWindowCtrl, ITakesBackKey
{
    const float Fast = 2;

    /// <summary>Seconds after which holding a finger down deploys more units, and the value that disables this.</summary>
    const float Hold = 0.3f, Never = -1;

    const string Question = "EndMission";

    readonly List<AttackModeOverlayUnitItemCtrl> _cards = [];

    [Part] public ModelPictureCtrl Target;
    [Part] public ImageItemCtrl PoliceCar;
    [Part] public Label Name, Tip, PoliceCars;
    [Part] public Bar Health;
    [Part] public Box Units, Police;
    [Part] public Button End, SpeedUp;

    public static MissionUnitsWindowCtrl? instance => Single<MissionUnitsWindowCtrl>.It;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.MissionUnits;

    static SC_MissionHelper Jobs => SceneController.instance!.missionHelper;

    /// <summary>Shows the current job until it is over.</summary>
    public void Follow()
    {
        Single<MissionUnitsWindowCtrl>.It = this;
        SceneController.instance!.uiHelper.SetPlates(Node);
        End.Active = !TutorialManager.instance.IsMissionTutorialActive(); // the tutorial needs the job to be finished
        if (Jobs.missionExecInfo is not { } run) return;
        var squad = Jobs.GetUnitCounts()
            .Select(static unit => new AttackModeOverlayUnitItemOptions
            {
                unitConf = Items.instance.GetItem(unit.Key), count = unit.Value
            });
        Show(Job.Of(run.sceneItem), Jobs.CountPolice(), [.. squad]);
        OnUnitDropped();
        Jobs.Changed += OnUnitDropped;
    }

    /// <param name="policeCars">Number of cars on patrol.</param>
    /// <param name="units">All units that take part in the job.</param>
    public void Show(Job job, int policeCars, IReadOnlyList<AttackModeOverlayUnitItemOptions> units)
    {
        MissionModeOverlayWindowCtrl.instance?.SetHidden(true); // it would be visible behind this window
        Target.Model = job.Target;
        Name.Text = job.Name.ToUpperInvariant();
        PoliceCar.SetUrl($"{Items.instance.Media.Base}/police-car.png");
        (PoliceCars.Text, Police.Active) = ($"x{policeCars}", policeCars > 0);
        Units.DestroyChildren();
        _cards.Clear();
        foreach (var unit in units)
        {
            var card = Templates.AttackModeOverlayUnitItem.Create(Units);
            card.SetOptions(unit);
            card.Button.Click += () =>
            {
                Jobs.selectedUnitConf = unit.unitConf;
                OnUnitDropped();
            };
            _cards.Add(card);
        }
    }

    /// <param name="health">Remaining health of the target, from 0 to 1.</param>
    /// <param name="tip">Advice where to deploy the units, or what they are doing; null when the job is over.</param>
    public void ShowCourse(float health, string? tip) => (Health.Filled, Tip.Text, Tip.Active) = (health, tip ?? "", tip is not null);

    /// <summary>Updates the display after any change of the job.</summary>
    public void OnUnitDropped()
    {
        if (Jobs.missionExecInfo is not { } run) return;
        if (run.status == MissionExecInfo.Status.Ended) // there is nothing left to cancel
        {
            SystemOverlayManager.instance?.CloseWindows(Question);
            End.Active = false;
        }
        bool isWaiting = run.status == MissionExecInfo.Status.Waiting;
        foreach (var card in _cards)
        {
            if (card.Unit is not { unitConf: { } conf } unit) continue;
            (unit.count, unit.selected) = (Jobs.GetUnitCount(conf.itemIdOrg), isWaiting && conf == Jobs.selectedUnitConf);
            card.SetOptions(unit);
        }
        ShowCourse(Jobs.GetHealthLeft(), run.status switch
        {
            MissionExecInfo.Status.Waiting => TipOf(run),
            MissionExecInfo.Status.Active => run.Rules.missionTypeItemConf?.locale.description,
            _ => null,
        });
        Units.Active = isWaiting;
        CameraController.instance!.SetMinLongTapHoldTime(isWaiting ? Hold : Never);
        EnableSpeedUp(run.status == MissionExecInfo.Status.Active);
    }

    public void EnableSpeedUp(bool enable) => SpeedUp.Active = enable;

    /// <summary>Ends the job. If it has started, the player is asked first.</summary>
    public void OnClickEndMissionButton()
    {
        if (Jobs.missionExecInfo is not { } run) return;
        if (run.status != MissionExecInfo.Status.Active) Jobs.ForceEndMission();
        else UIController.instance!.Confirm("End Mission?", "Your crew comes back empty-handed.",
            ["Cancel", "End Mission"], static answer => { if (answer == 1) Jobs.ForceEndMission(); },
            ends: true, windowId: Question);
    }

    public override void OnClickAndroidBack() => OnClickEndMissionButton();

    protected override void OnCreate()
    {
        base.OnCreate();
        End.Click += OnClickEndMissionButton;
        SpeedUp.Click += ToggleSpeed;
    }

    protected override void OnClosing()
    {
        App.Clock.Scale = 1;
        CameraController.instance?.SetMinLongTapHoldTime(Never);
        MissionModeOverlayWindowCtrl.instance?.SetHidden(false);
    }

    void ToggleSpeed()
    {
        App.Clock.Scale = App.Clock.Scale > 1 ? 1 : Fast;
        SpeedUp.Style = App.Clock.Scale > 1 ? Styles.Go : Styles.Tile;
    }

    /// <summary>Returns advice where to deploy the units.</summary>
    static string TipOf(MissionExecInfo run) => run.Rules switch
    {
        _ when Jobs.HiddenTarget is not null => "Some of them at the fence, some at his car",
        _ when run.sceneItem.data[ThingMark.Car] is not null => "Drop some of them where he drives past",
        _ when run.sceneItem.walkHelper is not null => "Drop them near him, or where he runs past",
        { isNoTargetAttack: true } => "Drop them near the guards, outside the red",
        { isNeedToDestroyAllRelated: true } => "All of it has to go: drop them round the red",
        _ => "Drop them near it, outside the red",
    };
}
