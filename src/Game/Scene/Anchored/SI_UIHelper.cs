namespace Game;

/// <summary>Creates and removes the interface elements of one item.</summary>
public sealed partial class SI_UIHelper(SceneItemBaseCtrl item)
{
    readonly List<SIC_UIComponentBaseCtrl> _canvasUIInstances = [];
    SIC_BuildProgressBarCtrl? _buildProgressBar_SIC;
    SIS_EnergyBarCtrl? _energyBar;
    StreetTalkCtrl? _characterMessage;

    public void ShowBuildProgressBar(bool show)
    {
        SetVisible(ref _buildProgressBar_SIC, show, Templates.SIC_BuildProgressBar);
        _buildProgressBar_SIC?.SetProgress();
    }

    /// <summary>Shows or updates the health bar.</summary>
    public void ShowEnergyBar()
    {
        SetVisible(ref _energyBar, true, Templates.SIS_EnergyBar);
        _energyBar!.Show();
        if (_characterMessage.OrNull() is { } message) message.Health = _energyBar;
    }

    public void ShowEnergyBoostEffect() => _energyBar.OrNull()?.ShowEnergyBoostEffect();

    public void HideEnergyBar() => SetVisible(ref _energyBar, false, Templates.SIS_EnergyBar);

    /// <summary>Shows a speech bubble that replaces the previous one.</summary>
    public void ShowCharacterMessage(string words)
    {
        HideCharacterMessage();
        if (item.renderHelper.Thing is not { } speaker) return;
        _characterMessage = SceneController.instance!.uiHelper.Say(speaker, words);
        _characterMessage.Health = _energyBar;
    }

    public void HideCharacterMessage() => _characterMessage.OrNull()?.Node.Destroy();

    /// <summary>Shows or hides the buttons with the actions for the item.</summary>
    public void ShowItemOptions(bool show)
    {
        var events = SceneController.instance!.eventsHelper;
        bool isPlaced = events.buyItem is { } placed && placed == events.selectedItem; // has its own buttons
        if (SceneController.instance.sceneMode == SceneModes.BaseEdit) return; // the editor has its own buttons
        if (show && !isPlaced) UIController.instance?.ShowSceneItemOptionsWindow(item);
        // otherwise, the window stays open for the next selected item
        else if (!events.IsReselecting && (isPlaced || events.selectedItem is not { } next || next == item))
            SceneItemOptionsWindowCtrl.instance?.Close();
    }

    /// <summary>Updates the element positions after the item was moved.</summary>
    public void OnMoveToCell()
    {
        foreach (var part in _canvasUIInstances) if (part.IsAlive()) part.RePosition();
    }

    public void OnDestroy()
    {
        foreach (var part in _canvasUIInstances) if (part.IsAlive()) part.Close();
        _canvasUIInstances.Clear();
        HideCharacterMessage();
    }

    /// <summary>Creates the element if it should be visible and does not exist yet, or closes it.</summary>
    void SetVisible<T>(ref T? slot, bool show, Template<T> template) where T : SIC_UIComponentBaseCtrl
    {
        if (!show) slot.OrNull()?.Close();
        slot = show ? slot.OrNull() ?? Create(template) : null;
    }

    T Create<T>(Template<T> template) where T : SIC_UIComponentBaseCtrl
    {
        _canvasUIInstances.RemoveAll(static part => !part.IsAlive());
        var made = SceneController.instance!.uiHelper.Create(template, item);
        _canvasUIInstances.Add(made);
        return made;
    }
}
