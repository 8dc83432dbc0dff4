using Catalogue;

namespace Game;

/// <summary>
/// A post from which a boat or a plane goes out and comes home again. One of the crew steers it. Where it is follows from what the
/// server knows; only who looks on sees it leave and come.
/// </summary>
public abstract class SI_CarrierPostHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Seconds: who looks on later than this finds it gone, or back already.</summary>
    const long Fresh = 10;

    enum Trip { Unknown, Parked, Leaving, Away, Coming }

    Trip _trip;

    /// <summary>Somebody has run it since before the player came, and is about to take his place.</summary>
    public bool ExpectsCrew { get; private set; }

    /// <summary>It is here, and the player can do something with it.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The boat or the plane; null while there is none.</summary>
    public SI_MachineHelperBase? Machine { get => field.OrNull(); private set; }

    /// <summary>Seconds until it is back; null when it was not sent.</summary>
    public abstract long? TimeRemaining { get; }

    /// <summary>Seconds from when it is sent until it is back.</summary>
    public abstract long Interval { get; }

    /// <summary>What stands over the roof when it is ready.</summary>
    public abstract string ReadyPicture { get; }

    /// <summary>How it stands, in words.</summary>
    public string Status => (IsBoarded, IsReady, TimeRemaining) switch
    {
        (true, true, _) => ReadyText,
        (true, _, >= 1) => AwayText,
        (true, _, _) => ComingText,
        _ when HasCrew => "<color=yellow>Operator Not Boarded!</color>",
        _ => "<color=yellow>Operator Not Assigned!</color>",
    };

    /// <summary>Somebody steers it.</summary>
    public bool IsBoarded => Machine?.GetOnTopUnit() is not null;

    /// <summary>It stands: what is still being built has nothing to send out.</summary>
    public bool IsOpen => parent.stageHelper is not { IsFirstBuild: true } && SceneController.instance!.eventsHelper.buyItem != parent;

    /// <summary>Somebody has been sent here, be he on board or not.</summary>
    public bool HasCrew => parent.assignmentHelper?.GetTotalAssignedSpaceUsed() > 0;

    protected abstract string ReadyText { get; }
    protected abstract string AwayText { get; }
    protected abstract string ComingText { get; }

    /// <summary>The item of the boat or plane, by its name, and the mark that makes it one.</summary>
    protected abstract (string Item, string Mark) Vehicle { get; }

    /// <summary>From its place here to where nobody sees it any more.</summary>
    protected abstract IReadOnlyList<Vector3> Way { get; }

    /// <summary>Degrees, at its place.</summary>
    protected abstract float Heading { get; }

    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play) return;
        ExpectsCrew = HasCrew;
        Figures.AfterLoading(parent, Begin);
    }

    /// <summary>Over its roof, while signs are wanted.</summary>
    public virtual void ShowSigns() => parent.uiHelper.ShowPostIcon(SceneController.instance!.uiHelper.showsStatus);

    /// <summary>One of the crew has gone on board, or has left.</summary>
    /// <param name="unit">Null when he has left.</param>
    public void OnMoveToUnitsStandHeight(SceneItemBaseCtrl? unit)
    {
        Machine?.SetOnTopUnit(unit);
        Check(isFirst: ExpectsCrew);
        ExpectsCrew = false;
    }

    /// <summary>The player has sent it, or has taken what it has brought.</summary>
    public virtual void OnTrade() => Check();

    /// <summary>The player has just sent it, and sees it leave.</summary>
    public void SendOff()
    {
        const float Watched = 6;
        OnTrade();
        SceneController.instance!.eventsHelper.SetSelectedItem(null);
        var seen = Machine?.Item.renderHelper.Thing;
        UIController.instance!.ShowFocusSceneItemWindow(seen, Watched, Watched, focusTownCenterOnClose: true, insertAsNext: true);
    }

    /// <summary>What is chosen is drawn over all others, and must not hide what stands on it.</summary>
    public override void OnParentSetSelected(bool selected)
    {
        if (Machine is { Item.renderHelper.Thing: { } vehicle }) vehicle.IsOnTop = selected;
        ShowSigns();
    }

    public override void OnMoveSceneItemToBuffer() => End();

    public override void OnDestroy() => End();

    protected override void OnTimerTick() => Check();

    protected virtual IEnumerator<Wait> Begin()
    {
        Machine = AddVehicle()?.machineHelper;
        Machine?.Item.Answer(() => SceneController.instance!.eventsHelper.SetSelectedItem(parent));
        Machine?.Hide();
        foreach (var unit in parent.assignmentHelper?.GetAllUnitsList() ?? []) unit.assigneeHelper!.CheckUpdateUnitStandPosition();
        Check(isFirst: true);
        FollowClock(true);
        yield break;
    }

    /// <summary>Another one like its own, which nobody steers yet.</summary>
    protected SceneItemBaseCtrl? AddVehicle()
    {
        var (name, mark) = Vehicle;
        var at = parent.GetPosition();
        int kind = Items.instance.GetItemByName(name)!.itemId;
        Json record = new() { [ThingField.Item] = kind, ["x"] = at.X, ["z"] = at.Z, ["_env"] = true, ["_skid"] = "0", [mark] = 1 };
        return SceneController.instance!.itemsHelper.AddSceneItem(record, null, null);
    }

    /// <summary>It is heard when it sets out, and when it is back: then all over the hood, as the player waits for it.</summary>
    protected abstract void OnLeave();

    protected abstract void OnCome();

    protected abstract void OnBack();

    /// <summary>What it carries, as it stands here.</summary>
    protected virtual bool HasCargoHere => false;

    /// <param name="isFirst">The player has just come: nobody has seen it go.</param>
    protected void Check(bool isFirst = false)
    {
        if (Machine is not { } machine) return;
        bool isOut = TimeRemaining >= 1, isFresh = !isFirst && _trip != Trip.Unknown;
        if (!IsOpen || ExpectsCrew && HasCrew && !IsBoarded)
        {
            machine.Hide();
            _trip = Trip.Unknown;
        }
        else if (!IsBoarded) Stay(isReady: false);
        else if (isOut && _trip == Trip.Parked && isFresh) Leave(machine);
        else if (isOut && _trip != Trip.Leaving) Vanish();
        else if (!isOut && _trip == Trip.Away && isFresh && TimeRemaining > -Fresh) Come(machine);
        else if (!isOut && _trip != Trip.Coming) Stay(isReady: true);
        ShowSigns();
    }

    void Leave(SI_MachineHelperBase machine)
    {
        const float WarmUp = 1.2f; // the engine coughs before it runs
        _trip = Trip.Leaving;
        SetReady(false);
        OnLeave();
        machine.Item.After(WarmUp, () => { if (_trip == Trip.Leaving) machine.Go(Way, Ease.SineIn, Vanish); });
    }

    void Vanish()
    {
        _trip = Trip.Away;
        SetReady(false);
        Machine?.Hide();
    }

    void Come(SI_MachineHelperBase machine)
    {
        _trip = Trip.Coming;
        machine.Go([.. Way.Reverse()], Ease.SineOut, () =>
        {
            Stay(isReady: true);
            OnBack();
        });
        OnCome();
    }

    void Stay(bool isReady)
    {
        Machine!.HasCargo = HasCargoHere;
        if (_trip != Trip.Parked) Machine.Park(Way[0], Heading);
        _trip = Trip.Parked;
        SetReady(isReady);
    }

    /// <summary>What can be done with the post follows.</summary>
    void SetReady(bool isReady)
    {
        if (isReady == IsReady) return;
        IsReady = isReady;
        Machine?.SetReady(isReady);
        if (!parent.GetSelected() || SceneItemOptionsWindowCtrl.instance is null) return;
        UIController.instance?.ShowSceneItemOptionsWindow(parent);
    }

    void End()
    {
        FollowClock(false);
        if (Machine?.Item is { } vehicle) SceneController.instance?.itemsHelper.RemoveSceneItem(vehicle.instanceId);
        Machine = null;
    }
}
