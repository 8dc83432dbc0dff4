using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// What is researched in a workshop, by its record. It shines meanwhile. When the time is over the server is asked to confirm it,
/// and the player sees who has become better.
/// </summary>
public sealed class SI_ResearchHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    readonly Shine _shine = new(parent);
    bool _isFinishing;

    /// <summary>Of those whom it teaches.</summary>
    public string Icon => parent.itemConf!.sceneItemInfo.classType switch
    {
        ClassTypes.MobResearch => "icon_upgtrade_mob",
        ClassTypes.MercResearch => "icon_upgrade_merc",
        _ => "icon_upgrade_henchmen",
    };

    /// <summary>At the level that it leads to; null when nothing is researched.</summary>
    public Items.ItemConf? GetActiveResearchConfig() =>
        int.TryParse(Util.GetStr(parent.data, [ThingField.Research]), CultureInfo.InvariantCulture, out int id)
            ? SceneController.instance!.researchHelper.GetResearchMasteryConfig(id) : null;

    /// <summary>Seconds.</summary>
    public long GetTimeRemaining() => GetActiveResearchConfig() is { } research
        ? Items.GetTimeRemaining(Util.GetLong(parent.data, [ThingField.ResearchBegan]), research.buildInfo.buildTime,
            (long)User.instance.Now()) : 0;

    public override void OnParentInit() => CheckResearchStatus();

    public override void OnInstanceUpdate(bool hasLevelChanged)
    {
        CheckResearchStatus();
        parent.uiHelper.RefreshStatus(); // it has something to do now, or nothing any more
    }

    public override void OnParentStateChange() => CheckResearchStatus();

    public override void OnMoveSceneItemToBuffer() => FollowClock(false);

    public void CheckResearchStatus()
    {
        var mode = SceneController.instance!.sceneMode;
        bool isPlayed = mode == SceneModes.Play;
        var research = mode.IsHome && parent.state == SceneItemState.Idle ? GetActiveResearchConfig() : null;
        bool isLearning = research is not null && GetTimeRemaining() > 0;
        _shine.Show(isLearning);
        parent.uiHelper.ShowResearchProgressBar(isLearning && isPlayed ? research : null);
        FollowClock(research is not null && (isLearning || !isPlayed)); // an editor may close again
        if (research is not null && !isLearning && isPlayed) TriggerResearchComplete(research);
    }

    /// <summary>Asks once. After a refusal the next look at the workshop asks again.</summary>
    void TriggerResearchComplete(Items.ItemConf research)
    {
        if (_isFinishing || research.researchInfo?.linkedUnitConf is not { } unit) return;
        _isFinishing = true;
        parent.ioHelper.DoAction(new() { [HoodAction.Code] = HoodAction.FinishResearch }, reply =>
        {
            _isFinishing = false;
            if (reply.IsAccepted && parent.IsAlive())
                Celebrate(SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(unit.itemId)!);
        }, isInstantApi: true);
    }

    /// <param name="unit">At its new level.</param>
    void Celebrate(Items.ItemConf unit)
    {
        var scene = SceneController.instance!;
        SoundController.instance.Play("BUILD_SUCCESS");
        parent.particleHelper.ApplyParticles(["BUILD_STARS"]);
        parent.renderHelper.ShowBlinkEffect();
        UIController.instance?.Celebrate(unit, InfoWindowType.ResearchComplete);
        foreach (var one in scene.itemsHelper.GetGroupedInstances(unit.itemId)?.Values.ToArray() ?? [])
            one.OnUpgradeComplete(unit.masteryLevel);
        parent.stageHelper?.SelectAgain();
        Analytics.instance.TrackCustom("research_complete",
            new() { ["research_type"] = parent.itemConf!.locale.name, ["item_name"] = unit.locale.name },
            new() { ["item_id"] = unit.itemId, ["item_id_org"] = unit.itemIdOrg }, includeUserdata: true);
    }

    protected override void OnTimerTick() => CheckResearchStatus();
}
