using Catalogue;

namespace Game;

/// <summary>Signs for training and research above buildings, and for numbers and health above figures.</summary>
public sealed partial class SI_UIHelper
{
    SIC_TrainingProgressBarCtrl? _trainingProgressBar;
    SIC_ResearchProgressBarCtrl? _researchProgressBar;
    SIC_CharacterCountCtrl? _characterCount, _bossHealth;
    SIC_CharacterHighlightCtrl? _bossHighlight;

    /// <param name="unit">The unit in training; null hides the progress bar.</param>
    public void ShowTrainingProgressBar(Items.ItemConf? unit)
    {
        SetVisible(ref _trainingProgressBar, unit is not null, Templates.SIC_TrainingProgressBar);
        if (unit is not null) _trainingProgressBar?.UpdateProgress(unit);
    }

    /// <param name="research">The research in progress; null hides the progress bar.</param>
    public void ShowResearchProgressBar(Items.ItemConf? research)
    {
        SetVisible(ref _researchProgressBar, research is not null, Templates.SIC_ResearchProgressBar);
        if (research is not null) _researchProgressBar?.UpdateProgress(research);
    }

    public void ShowCharacterCount(string message)
    {
        SetVisible(ref _characterCount, true, Templates.SIC_CharacterCount);
        _characterCount!.SetMessage(message);
    }

    /// <summary>Shows the health of a boss in the player's hood until it is 100 percent.</summary>
    public void ShowBossHealth(bool show)
    {
        if (item.itemConf!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Boss) return;
        var boss = SceneController.instance!.bossInfoHelper.GetBossInfo(item.ItemID);
        int health = boss.GetHealthPercentage();
        SetVisible(ref _bossHealth, show && IsAtHome && health < 100, Templates.SIC_CharacterCount);
        ShowBossHighlight(show);
        if (_bossHealth is null) return;
        _bossHealth.SetMessage($"{health}%");
        _bossHealth.Count.Color = boss.GetColor();
    }

    /// <summary>
    /// Shows an arrow above a boss who guards a building or fights. It is hidden while the boss's health is shown in its place.
    /// </summary>
    public void ShowBossHighlight(bool show)
    {
        if (item.itemConf!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Boss) return;
        var (mode, house) = (SceneController.instance!.sceneMode, item.assigneeHelper?.assignmentTarget);
        bool isSeen = mode.IsFight
            || house is not null && (mode != SceneModes.Play || IsAtHome && SceneController.instance.uiHelper.showsStatus);
        SetVisible(ref _bossHighlight, show && isSeen && _bossHealth is null, Templates.SIC_CharacterHighlight);
        _bossHighlight?.Show(isOwn: (house ?? item).ownerId == User.instance.userId);
    }
}
