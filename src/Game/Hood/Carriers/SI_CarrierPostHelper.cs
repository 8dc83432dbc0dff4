using Catalogue;

namespace Game;

/// <summary>
/// A post from which a boat or plane leaves and returns, operated by a unit of the player. Where the vehicle
/// is depends only on the server's data. Departure and return are animated if the player is watching.
/// </summary>
public abstract class SI_CarrierPostHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>
    /// Maximum number of seconds after the return for which it is still animated. Later, the vehicle is shown at its place.
    /// </summary>
    const long MaxArrivalAge = 10;

    enum Trip { Unknown, Parked, Leaving, Away, Coming }

    Trip _trip;

    /// <summary>True after loading, until the operator who was assigned before is on board.</summary>
    public bool ExpectsCrew { get; private set; }

    /// <summary>True if the vehicle is at its place, and the player can use it.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The boat or plane; null if there is none.</summary>
    public SI_MachineHelperBase? Machine { get => field.OrNull(); private set; }

    /// <summary>Seconds until the vehicle returns, negative after its return. Null if it has not been sent.</summary>
    public abstract long? TimeRemaining { get; }

    /// <summary>Duration of a trip in seconds.</summary>
    public abstract long Interval { get; }

    /// <summary>Icon above the roof when the vehicle is ready.</summary>
    public abstract string ReadyPicture { get; }

    /// <summary>Status text for the player.</summary>
    public string Status => (IsBoarded, IsReady, TimeRemaining) switch
    {
        (true, true, _) => ReadyText,
        (true, _, >= 1) => AwayText,
        (true, _, _) => ComingText,
        _ when HasCrew => "<color=yellow>Operator Not Boarded!</color>",
        _ => "<color=yellow>Operator Not Assigned!</color>",
    };

    /// <summary>True if the operator is on board.</summary>
    public bool IsBoarded => Machine?.GetOnTopUnit() is not null;

    /// <summary>False during the first construction, and while the player chooses a position for the post.</summary>
    public bool IsOpen => parent.stageHelper is not { IsFirstBuild: true } && SceneController.instance!.eventsHelper.buyItem != parent;

    /// <summary>True if an operator is assigned, on board or not.</summary>
    public bool HasCrew => parent.assignmentHelper?.GetTotalAssignedSpaceUsed() > 0;

    protected abstract string ReadyText { get; }
    protected abstract string AwayText { get; }
    protected abstract string ComingText { get; }

    /// <summary>Name of the vehicle's item, and the data field that marks it as this kind of vehicle.</summary>
    protected abstract (string Item, string Mark) Vehicle { get; }

    /// <summary>Path from the vehicle's place to a point outside the screen.</summary>
    protected abstract IReadOnlyList<Vector3> Route { get; }

    /// <summary>Heading of the vehicle at its place, in degrees.</summary>
    protected abstract float Heading { get; }

    public override void OnParentInit()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play) return;
        ExpectsCrew = HasCrew;
        Figures.AfterLoading(parent, Begin);
    }

    /// <summary>Shows the status above the roof, unless such signs are hidden.</summary>
    public virtual void ShowSigns() => parent.uiHelper.ShowPostIcon(SceneController.instance!.uiHelper.showsStatus);

    /// <summary>Called when the operator has boarded or left the vehicle.</summary>
    /// <param name="unit">Null if the operator has left.</param>
    public void OnMoveToUnitsStandHeight(SceneItemBaseCtrl? unit)
    {
        Machine?.SetOnTopUnit(unit);
        Check(isFirst: ExpectsCrew);
        ExpectsCrew = false;
    }

    /// <summary>Called when the player has sent the vehicle or collected its cargo.</summary>
    public virtual void OnTrade() => Check();

    /// <summary>Called when the player has sent the vehicle. Lets the camera watch it leave.</summary>
    public void SendOff()
    {
        const float Watched = 6;
        OnTrade();
        SceneController.instance!.eventsHelper.SetSelectedItem(null);
        var seen = Machine?.Item.renderHelper.Thing;
        UIController.instance!.ShowFocusSceneItemWindow(seen, Watched, Watched, focusTownCenterOnClose: true, insertAsNext: true);
    }

    /// <summary>Also draws the vehicle on top of other items. Otherwise, the selected post would hide it.</summary>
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
        Machine?.Item.SetTapHandler(() => SceneController.instance!.eventsHelper.SetSelectedItem(parent));
        Machine?.Hide();
        foreach (var unit in parent.assignmentHelper?.GetAllUnitsList() ?? []) unit.assigneeHelper!.CheckUpdateUnitStandPosition();
        Check(isFirst: true);
        EnableTimer(true);
        yield break;
    }

    /// <summary>Adds another vehicle of this kind, without an operator.</summary>
    protected SceneItemBaseCtrl? AddVehicle()
    {
        var (name, mark) = Vehicle;
        var at = parent.GetPosition();
        int kind = Items.instance.GetItemByName(name)!.itemId;
        Json record = new() { [ThingField.Item] = kind, ["x"] = at.X, ["z"] = at.Z, ["_env"] = true, ["_skid"] = "0", [mark] = 1 };
        return SceneController.instance!.itemsHelper.AddSceneItem(record, null, null);
    }

    /// <summary>Called when the vehicle leaves. Updates its cargo and plays sounds.</summary>
    protected abstract void OnLeave();

    /// <summary>Called when the vehicle approaches. Updates its cargo and plays sounds.</summary>
    protected abstract void OnApproach();

    /// <summary>
    /// Called when the vehicle is back at its place. The sound is audible in the whole hood, because the player is waiting for it.
    /// </summary>
    protected abstract void OnReturned();

    /// <summary>True if the vehicle has cargo on board while it is at its place.</summary>
    protected virtual bool HasCargoHere => false;

    /// <param name="isFirst">True after loading: the vehicle then appears at its current position without an animation.</param>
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
        else if (!isOut && _trip == Trip.Away && isFresh && TimeRemaining > -MaxArrivalAge) Come(machine);
        else if (!isOut && _trip != Trip.Coming) Stay(isReady: true);
        ShowSigns();
    }

    void Leave(SI_MachineHelperBase machine)
    {
        const float WarmUp = 1.2f; // seconds from starting the engine until departure
        _trip = Trip.Leaving;
        SetReady(false);
        OnLeave();
        machine.Item.After(WarmUp, () => { if (_trip == Trip.Leaving) machine.Go(Route, Ease.SineIn, Vanish); });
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
        machine.Go([.. Route.Reverse()], Ease.SineOut, () => machine.Turn(Heading, () =>
        {
            if (_trip != Trip.Coming) return; // the operator has left meanwhile
            Stay(isReady: true);
            OnReturned();
        }));
        OnApproach();
    }

    void Stay(bool isReady)
    {
        Machine!.HasCargo = HasCargoHere;
        if (_trip != Trip.Parked) Machine.Park(Route[0], Heading);
        _trip = Trip.Parked;
        SetReady(isReady);
    }

    /// <summary>Also updates the buttons with the actions for the post.</summary>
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
        EnableTimer(false);
        if (Machine?.Item is { } vehicle) SceneController.instance?.itemsHelper.RemoveSceneItem(vehicle.instanceId);
        Machine = null;
    }
}
