using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// The research in a workshop. A light above the workshop shows that it is in progress.
/// When the time is over, asks the server for confirmation and shows the improved unit.
/// </summary>
public sealed class SI_ResearchHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    readonly TrainingLight _shine = new(parent);
    bool _isFinishing;

    /// <summary>Icon of the class of units that the workshop improves.</summary>
    public string Icon => parent.itemConf!.sceneItemInfo.classType switch
    {
        ClassTypes.MobResearch => "icon_upgtrade_mob",
        ClassTypes.MercResearch => "icon_upgrade_merc",
        _ => "icon_upgrade_henchmen",
    };

    /// <summary>Returns the research in progress, at the level that is being researched; null if there is none.</summary>
    public Items.ItemConf? GetActiveResearchConfig() =>
        int.TryParse(Util.GetStr(parent.data, [ThingField.Research]), CultureInfo.InvariantCulture, out int id)
            ? SceneController.instance!.researchHelper.GetResearchMasteryConfig(id) : null;

    /// <summary>True if no research is in progress, but the workshop has the level for one.</summary>
    public bool IsIdle => GetActiveResearchConfig() is null
        && ResearchWindowBottomWidgetCtrl.GetResearches(parent.itemConf!).Any(research =>
            !SceneController.instance!.researchHelper.IsReasearchMaxed(research.itemId)
                && (research.researchInfo!.requireResearchCentre?.masteryLevel ?? 0) <= parent.itemConf!.masteryLevel);

    /// <summary>Returns the remaining time of the research in seconds; 0 if there is none.</summary>
    public long GetTimeRemaining() => GetActiveResearchConfig() is { } research
        ? Items.GetTimeRemaining(Util.GetLong(parent.data, [ThingField.ResearchBegan]), research.buildInfo.buildTime,
            (long)User.instance.Now()) : 0;

    public override void OnParentInit() => CheckResearchStatus();

    public override void OnInstanceUpdate(bool hasLevelChanged) => CheckResearchStatus();

    public override void OnParentStateChange() => CheckResearchStatus();

    public override void OnMoveSceneItemToBuffer() => EnableTimer(false);

    public void CheckResearchStatus()
    {
        var mode = SceneController.instance!.sceneMode;
        bool isPlayed = mode == SceneModes.Play;
        var research = mode.IsHome && parent.state == SceneItemState.Idle ? GetActiveResearchConfig() : null;
        bool isLearning = research is not null && GetTimeRemaining() > 0;
        _shine.Show(isLearning);
        parent.uiHelper.ShowResearchProgressBar(isLearning && isPlayed ? research : null);
        EnableTimer(research is not null && (isLearning || !isPlayed)); // also while an editor is open, as it may be closed again
        if (research is not null && !isLearning && isPlayed) TriggerResearchComplete(research);
    }

    /// <summary>Asks the server to complete the research. After a refusal, the next check asks again.</summary>
    void TriggerResearchComplete(Items.ItemConf research)
    {
        if (_isFinishing || research.researchInfo?.linkedUnitConf is not { } unit) return;
        _isFinishing = true;
        bool isNews = UIController.IsNews(Util.GetLong(parent.data, [ThingField.ResearchBegan]) + research.buildInfo.buildTime);
        parent.ioHelper.DoAction(new() { [HoodAction.Code] = HoodAction.FinishResearch }, reply =>
        {
            _isFinishing = false;
            if (reply.IsAccepted && parent.IsAlive())
                Celebrate(SceneController.instance!.researchHelper.GetUnitConfCurrentMasteryLevel(unit.itemId)!, isNews);
        }, isInstantApi: true);
    }

    /// <param name="unit">The unit at its new level.</param>
    void Celebrate(Items.ItemConf unit, bool isNews)
    {
        var scene = SceneController.instance!;
        SoundController.instance.Play("BUILD_SUCCESS");
        parent.particleHelper.ApplyParticles(["BUILD_STARS"]);
        parent.renderHelper.ShowBlinkEffect();
        if (isNews) UIController.instance?.Celebrate(unit, InfoWindowType.ResearchComplete);
        else UIController.instance?.CelebrateAtHome(unit);
        foreach (var one in scene.itemsHelper.GetGroupedInstances(unit.itemId)?.Values.ToArray() ?? [])
            one.OnUpgradeComplete(unit.masteryLevel);
        parent.stageHelper?.SelectAgain();
        Analytics.instance.TrackCustom("research_complete",
            new() { ["research_type"] = parent.itemConf!.locale.name, ["item_name"] = unit.locale.name },
            new() { ["item_id"] = unit.itemId, ["item_id_org"] = unit.itemIdOrg }, includeUserdata: true);
    }

    protected override void OnTimerTick() => CheckResearchStatus();
}
