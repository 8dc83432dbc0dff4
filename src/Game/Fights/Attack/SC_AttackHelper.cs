using Catalogue;

namespace Game;

/// <summary>The player's attack on another hood, from the request to the server until its result.</summary>
public sealed partial class SC_AttackHelper : SceneHelper
{
    /// <summary>Owner of the units that are deployed: the player or the gang.</summary>
    public enum UnitOwnerType { User, Clan }

    readonly List<SceneItemBaseCtrl> _targetBuildings = [], _withWalls = [];
    Json? _attackData;
    TargetMarks? _targetMarks;
    LandingEdge? _landingEdge;
    FightView? _view;

    /// <summary>Raised when the server has sent new data about the fight.</summary>
    public Signal OnAttackDataUpdate;

    /// <summary>Raised after all handlers of <see cref="ResultReceived"/> have received the result.</summary>
    public Signal OnAttackAborted;

    /// <summary>Raised when a value has changed that the display shows.</summary>
    public Signal Changed;

    /// <summary>Raised when the fight starts, with the reason: "drop" or "timeout".</summary>
    public Signal<string> Started;

    /// <summary>Raised when the fight is over, while the server determines the result.</summary>
    public Signal Ended;

    /// <summary>Raised with the result from the server.</summary>
    public Signal<Json> ResultReceived;

    /// <summary>Number of fights that the player has won since the game was started.</summary>
    public int sessionWinCount { get; private set; }

    /// <summary>
    /// Number of times that the player has asked for other rivals. The list shows the last ones again after a visit or a raid.
    /// </summary>
    public int RivalSearches { get; set; }

    public string? attackId { get; private set; }
    public AttackInfo attackInfo { get; private set; } = new();

    /// <summary>True from the start of the fight until the server has sent the result.</summary>
    public bool IsAttackActive => attackInfo.status == AttackStatus.Active;
    public bool IsAttackModeReady => attackInfo.user is not null;

    public Json? GetScene() => _attackData?[HoodField.Hood];
    public Json? GetAttackDataUnits() => _attackData?["units"];
    public IReadOnlyList<SceneItemBaseCtrl> GetTargetBuildings() => _targetBuildings;

    /// <param name="callback">Receives the scene of the attacked hood; null if there is no fight. The player is told the reason.</param>
    /// <param name="extraParams">Additional texts for the request.</param>
    public void FetchUserSceneForAttack(string userIdOther,
        AttackInfo.AttackType attackType, Action<Json?> callback, Json? extraParams = null)
    {
        Dictionary<string, string?> fields = new() { ["uido"] = userIdOther, ["at"] = AttackInfo.CodeOf(attackType) };
        foreach (string key in extraParams?.Keys ?? []) if (extraParams![key]?.Text is { } text) fields[key] = text;
        IO.Api("attack/create_attack", fields, reply =>
        {
            if (reply.IsAccepted)
            {
                RivalListCtrl.OnFight();
                FightLog.Forget();
                ResetValues(); // not before the response, because a running replay continues if there is no fight
                UpdateData(reply.json!);
                callback(GetScene());
                return;
            }
            callback(null);
            ShowAttackError(reply.json, userIdOther, attackType, extraParams);
        }, IORequestOptions.Signed with { retryTillSuccess = true });
    }

    public void UpdateData(Json response)
    {
        if (_attackData is null) (_attackData, attackInfo) = (response[ReplySection.Attack], new());
        else if (response[ReplySection.AttackUpdate] is { } update)
        {
            foreach (string key in (ReadOnlySpan<string>)["info", "units"]) if (update[key] is { } value) _attackData[key] = value;
        }
        if (_attackData is null) return;
        attackInfo.UpdateData(_attackData["info"] ?? new());
        attackId = _attackData["_id"]?.Text ?? attackId;
        if (attackInfo.unitsUsed.Count > 0) _unitCounts = new(attackInfo.unitsUsed);
        else if (_attackData["units"] is { } units) _unitCounts = AttackInfo.GenerateUnitCountDict(units);
        if (attackInfo.clanUnitsUsed.Count > 0) _clanUnitCounts = new(attackInfo.clanUnitsUsed);
        else if (_attackData["units"] is not null) _clanUnitCounts = AttackInfo.GenerateUnitCountDict(_attackData["clunits"]);
        OnAttackDataUpdate.Raise();
    }

    public void ResetValues()
    {
        (attackInfo, _attackData, attackId, _selectedUnitConf) = (new(), null, null, null);
        _unitCounts.Clear();
        _attackerCrewUnits.Clear();
        _attackerCrewVehicles.Clear();
        foreach (var list in (ReadOnlySpan<List<SceneItemBaseCtrl>>)[_droppedUnits, _targetBuildings, _withWalls]) list.Clear();
        _events.Clear();
    }

    /// <summary>Prepares the hood and its defenders for the fight.</summary>
    public void OnCompleteLoadUserSceneForAttack() => PrepareFight(new Raid(this));

    void PrepareFight(Raid raid)
    {
        var defender = attackInfo.otherUser?.userId;
        parent.combatHelper.Begin(attackId ?? "", raid);
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.ownerId = defender;
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.assignmentHelper?.PopulateForFight();
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.renderHelper.PreloadForFight();
        foreach (var item in parent.itemsHelper.GetSceneItems()) item.linkedGameItemsHelper?.PopulateForFight();
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            var info = item.itemConf!.sceneItemInfo;
            if (info.isAttackable)
            {
                _targetBuildings.Add(item);
                item.aiHelper.SetSearchAndDestroy(true);
            }
            else if (info.classType is Items.SceneItemInfoClassTypes.Mine or Items.SceneItemInfoClassTypes.Wall)
                item.aiHelper.EnableColliders(true);
            if (info.isAttackable || item.wallHelper is not null) _withWalls.Add(item);
            item.turretHelper?.LookRound();
        }
        FindRestrictedPositions();
        var marks = parent.particlesHelper.ParticleItemsContainer;
        _targetMarks ??= marks.Add(new Marks()).Attach(new TargetMarks(this));
        bool isReplay = parent.sceneMode != SceneModes.Attack;
        if (!isReplay)
        {
            _landingEdge ??= marks.Add(new Marks()).Attach(new LandingEdge());
            _landingEdge.Show(_dropZone!);
        }
        _view = CameraController.instance!.Node.Attach(new FightView());
        _view.HasReserve = !isReplay;
        _view.ShowField(_targetBuildings, parent.itemsHelper.GetSceneItem("tc"), (new(Pavement, 0, First), new(Pavement, 0, 0)));
        VisualizeAttackerCrew();
    }

    /// <summary>Returns all possible targets of an item: those of the other side, or of its own side if it is a healer.</summary>
    public IReadOnlyList<SceneItemBaseCtrl> GetOpponents(SceneItemBaseCtrl item, bool withWalls = false) =>
        IsRaider(item) == item.itemConf!.aiConfig.targetSameTeam ? _droppedUnits : withWalls ? _withWalls : _targetBuildings;

    /// <summary>Returns true if the item belongs to the attacker.</summary>
    public bool IsRaider(SceneItemBaseCtrl item) => attackInfo.user is { } raider && item.ownerId == raider.userId;

    void ShowAttackError(Json? reply, string userIdOther, AttackInfo.AttackType attackType, Json? extraParams)
    {
        var hub = UIController.instance!;
        switch (reply?[Refused.Code]?.Text)
        {
            case Refused.OwnMob:
                parent.ioHelper.ShowCannotAttackMobMember(userIdOther, isRemoved =>
                {
                    if (isRemoved && UserStore.instance.GetUser(userIdOther) is { } other)
                        parent.sceneLoadHelper.LoadUserSceneForAttack(other, attackType, extraParams: extraParams);
                });
                break;
            case "atoudel": hub.ShowError("USER DELETED", "This user account is no longer available!"); break;
            case "sip":
                string friend = Texts.EscapeMarkup(UserStore.instance.GetUser(userIdOther)?.info.name ?? "");
                hub.ShowError("OOPS!", $"You can't attack {friend} as the user is from your friendly neighbourhood!");
                break;
            default: IOErrors.ShowError(reply); break;
        }
    }
}
